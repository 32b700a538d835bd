import type { Ap } from '../../tenant/tree/tenant-tree';

/** The name that lists show and sort by: until an AP has one of its own, its serial number. */
export function nameOfAp({ provisioningData, serialNumber }: Ap): string {
  return provisioningData?.name || serialNumber;
}
