/*
 * Holds what is typed for an LTE network and checks its form; the limit on addresses is only told
 * by `canHaveMore`, as the lists themselves take more.
 */
import { isIpAddress } from '../../reference/ip-address';

/** Of addresses of each kind. */
const MOST_ADDRESSES = 3;
/**
 * One or two labels may stand before the last: "a.b.com" matches, "a.b.c.com" doesn't, nor does a
 * name with capitals.
 */
const HOST_NAME = /^(?:[a-z0-9]+(?:-[a-z0-9]+)*\.){1,2}[a-z]{2,12}$/;

export interface AddressField {
  value: string;
}

export function isMme({ value }: AddressField): boolean {
  return isIpAddress(value) || HOST_NAME.test(value);
}

export function isSecurityGateway({ value }: AddressField): boolean {
  return isIpAddress(value);
}

export function isPlmnId(text: string): boolean {
  return /^\d{5,6}$/.test(text);
}

export function canHaveMore(addresses: readonly AddressField[]): boolean {
  return addresses.length < MOST_ADDRESSES;
}

/** What makes up an LTE network besides its name. */
export class LteValues {
  plmnId = '';
  listOfMmes: AddressField[] = [{ value: '' }];
  listOfSecurityGateways: AddressField[] = [{ value: '' }];
  trackingAreaCode = '';
  /** No screen changes it. */
  readonly phyCellId = { min: 0, max: 1 };

  get isSecurityGatewayEnabled(): boolean {
    return this.listOfSecurityGateways.length > 0;
  }

  /**
   * The list alone holds this state, so switching on, even twice, replaces typed addresses with
   * one blank field.
   */
  set isSecurityGatewayEnabled(isEnabled: boolean) {
    this.listOfSecurityGateways = isEnabled ? [{ value: '' }] : [];
  }

  areFieldsValid(): boolean {
    // Without security gateways their list is empty, which `every` lets pass.
    return (
      this.listOfMmes.every(isMme) &&
      isPlmnId(this.plmnId) &&
      this.listOfSecurityGateways.every(isSecurityGateway) &&
      this.trackingAreaCode !== ''
    );
  }
}
