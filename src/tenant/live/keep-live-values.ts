import type { Ap, Tenant, Venue } from '../tree/tenant-tree';
import { type Place, placeAt } from '../tree/tree-shape';
import { keepMacAddresses } from './mac-addresses';
import type { LiveAp, LivePicture, LiveTenant, LiveVenue } from './live-values';

/** Members with states, addresses and counts. Secrets in clear text stand elsewhere: they are asked for anew. */
const OF_TENANT: readonly (keyof LiveTenant)[] = ['apStatus', 'clientCount', 'statistics'];
const OF_VENUE: readonly (keyof LiveVenue)[] = ['clientsTotalCount', 'state', 'status', 'statusCode'];
const OF_AP: readonly (keyof LiveAp)[] = ['states'];

/**
 * A load brings no live values: the new tree takes over what the old one knew, each entity by its key. None of it counts as
 * fresh, so the first refresh asks the service.
 */
export function keepLiveValues(old: Tenant, tenant: Tenant, root: Place): void {
  keepMacAddresses(old, tenant);
  const venuePlace = placeAt(root, 'venues.venue.*');
  keep(OF_TENANT, old, tenant, root);
  for (const known of old.venues.venue) {
    const venue = tenant.venues.venue.byId(known.id);
    if (!venue) continue;
    keep(OF_VENUE, known, venue, venuePlace);
    if (!Object.hasOwn(known, 'floorplans')) continue;
    for (const { id, image } of known.floorplans.floorplan) {
      keepAddress(image, venue.floorplans.floorplan.byId(id)?.image);
    }
  }
  // An AP may have moved to another venue.
  const apPlace = placeAt(root, 'venues.venue.*.aps.ap.*');
  const aps = new Map(tenant.venues.venue.flatMap((venue) => venue.aps.ap.map((ap) => [ap.serialNumber, ap])));
  for (const known of old.aps.ap) keep(OF_AP, known, aps.get(known.serialNumber), apPlace);
  const { guestAccessPortalService: portals } = tenant.services.auxiliaryAccessServices;
  for (const { id, webpagePackage: known } of old.services.auxiliaryAccessServices.guestAccessPortalService) {
    const page = portals.byId(id)?.webpagePackage;
    keepAddress(known.logo, page?.logo);
    keepAddress(known.topImage[0]?.image, page?.topImage[0]?.image);
  }
}

/** The values are made anew: a node of the old tree would hold all of that in memory. */
function keep<Node extends Tenant | Venue | Ap>(
  names: readonly (keyof Node)[],
  known: Node,
  node: Node | undefined,
  place: Place,
): void {
  for (const name of names) {
    if (node && Object.hasOwn(known, name)) place.fill(node as never, { [name]: known[name] });
  }
}

function keepAddress(known: LivePicture | undefined, picture: LivePicture | undefined): void {
  if (known?.uri && picture) picture.uri = known.uri;
}
