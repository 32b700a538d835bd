import type { Ap } from '../../tenant/tree/tenant-tree';

/** What the details screen of an AP is given: its name stands there before anything else does. */
export function apDetailsParams({ id, provisioningData, venue }: Ap) {
  return { id, apName: provisioningData?.name, venueId: venue.name };
}
