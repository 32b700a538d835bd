import { noteMacAddress } from '../live/mac-addresses';
import { enrichClientData } from '../live/client-data';
import { radiosByBand } from '../live/radios';
import type { NetworkProfile, Tenant } from '../tree/tenant-tree';
import type { ClientPage, HistoricalClientPage } from './client-operations';
import type { ListedAp, MeshAp } from './ap-operations';

/** From then on the tree knows of each AP what the list says. */
export function enrichApData({ apMetadata = [] }: { apMetadata?: ListedAp[] }, tenant: Tenant): void {
  for (const listed of apMetadata) {
    const venue = tenant.venues.venue.byId(listed.venue ?? '');
    listed.venueDisplayName = venue?.displayName ?? listed.venue ?? '';
    listed.venueStatusCode = venue?.statusCode ?? '';
    // The service sends a list, or nothing in its place.
    const radio = listed.radios?.radio;
    listed.radios = radio && { radio: radiosByBand(Object.values(radio)) };
    const ap = tenant.aps.ap.byId(listed.serialNumber);
    if (!ap) continue;
    listed.name = ap.provisioningData?.name ?? listed.name;
    const { statusCode, details, radios, lteDetails } = listed;
    Object.assign(ap.states, { statusCode, details, radios, lteDetails });
    noteMacAddress(tenant, ap.serialNumber, details?.macAddress);
  }
}

export function enrichConnectedClients({ clientData, totalCount }: ClientPage, tenant: Tenant): void {
  enrichClientData(tenant, clientData, totalCount);
}

export function enrichHistoricalClient({ clientData }: HistoricalClientPage, tenant: Tenant): void {
  enrichClientData(tenant, clientData);
}

export function enrichDpskData(users: { wlanName: string; network?: NetworkProfile }[], tenant: Tenant): void {
  for (const user of users) {
    user.network = tenant.services.networkProfileService.byId(user.wlanName);
  }
}

/** Only APs that the tree knows stay in the list. */
export function enrichMeshData(answer: { apMetadata?: MeshAp[] }, tenant: Tenant): void {
  if (!answer.apMetadata) return;
  answer.apMetadata = answer.apMetadata.filter((listed) => {
    const ap = tenant.aps.ap.byId(listed.apSerial);
    if (!ap) return false;
    listed.venue = { id: ap.venue.name, displayName: ap.venue.displayName };
    const { upLinkRssi, downLinkRssi } = listed;
    // What comes down to the AP is what went up from the other one.
    if (upLinkRssi && downLinkRssi) listed.signal = { uplink: downLinkRssi, downlink: upLinkRssi };
    return true;
  });
}
