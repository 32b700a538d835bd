import type { Tenant } from '../tree/tenant-tree';

/** A connected client, or one that was connected: what names its place, and how that is called. */
export interface ClientData {
  venue?: string;
  wlan?: string;
  apSerialNumber?: string;
  apName?: string;
  venueDisplayName?: string;
  wlanDisplayName?: string;
}

/** Names the venue, the network and the AP of each client as the tree does. Call it for every answer that lists clients. */
export function enrichClientData(tenant: Tenant, clients: readonly ClientData[] = [], totalCount?: number): void {
  if (totalCount) tenant.clientCount.totalCount = totalCount;
  for (const client of clients) {
    const { venue = '', wlan = '', apSerialNumber = '' } = client;
    client.venueDisplayName = tenant.venues.venue.byId(venue)?.displayName ?? client.venue;
    client.wlanDisplayName = tenant.services.wlanService.byId(wlan)?.displayName ?? client.wlan;
    client.apName = tenant.aps.ap.byId(apSerialNumber)?.provisioningData?.name ?? (client.apName || 'N/A');
  }
}
