import type { DpskUserOrder } from '../../tenant/operations/dpsk-operations';

/** What the user enters for a device that gets a passphrase of its own. All but the MAC address may be empty. */
export interface DpskUserForm {
  macAddress: string;
  /** The service makes one where it is empty. */
  passphrase: string;
  userName: string;
  vlanId: string;
}

const MAC_ADDRESS = /^([0-9a-fA-F]{2}[:-]?){5}([0-9a-fA-F]{2})$/;

export function isDpskUserForm({ macAddress, passphrase, vlanId }: DpskUserForm): boolean {
  const isPassphraseGood = passphrase === '' || (passphrase.length >= 8 && passphrase.length <= 63);
  // "-" alone is no number.
  const isVlanGood = vlanId === '' || (Number(vlanId) >= 1 && Number(vlanId) <= 4094);
  return MAC_ADDRESS.test(macAddress.trim()) && isPassphraseGood && isVlanGood;
}

export function dpskUserOrder(form: DpskUserForm, wlanName: string): DpskUserOrder {
  const name = form.userName.trim();
  return {
    wlanName,
    macAddress: form.macAddress.trim().replace(/[:-]/g, ''),
    ...(form.passphrase && { passphrase: form.passphrase }),
    ...(name && { name }),
    ...(form.vlanId && { vlanId: Number(form.vlanId) }),
  };
}

/** "AA:BB:CC:DD:EE:01" for "AABBCCDDEE01" */
export function withColons(macAddress: string): string {
  return /^[0-9a-f]{12}$/i.test(macAddress) ? macAddress.match(/../g)!.join(':') : macAddress;
}
