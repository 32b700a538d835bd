import type { Ap, Tenant } from '../tree/tenant-tree';

/** For each tenant the serial numbers of its APs by their MAC addresses, as far as live data has told them. */
const serialNumbers = new WeakMap<Tenant, Map<string, string>>();

export function noteMacAddress(tenant: Tenant, serialNumber: string, macAddress?: string): void {
  const known = serialNumbers.get(tenant) ?? new Map<string, string>();
  if (macAddress) serialNumbers.set(tenant, known.set(macAddress.toUpperCase(), serialNumber));
}

/** Addresses never change: the tree of a new load starts with what the old one knew. */
export function keepMacAddresses(old: Tenant, tenant: Tenant): void {
  const known = serialNumbers.get(old);
  if (known) serialNumbers.set(tenant, known);
}

export function apWithMacAddress(tenant: Tenant, macAddress: string): Ap | undefined {
  return tenant.aps.ap.byId(serialNumbers.get(tenant)?.get(macAddress.toUpperCase()) ?? '');
}
