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
  keepOfAps(old, tenant, placeAt(root, 'venues.venue.*.aps.ap.*'));
  const { guestAccessPortalService: portals } = tenant.services.auxiliaryAccessServices;
  for (const { id, webpagePackage: known } of old.services.auxiliaryAccessServices.guestAccessPortalService) {
    const page = portals.byId(id)?.webpagePackage;
    keepAddress(known.logo, page?.logo);
    keepAddress(known.topImage[0]?.image, page?.topImage[0]?.image);
  }
}

/** An AP may have moved to another venue. */
function keepOfAps(old: Tenant, tenant: Tenant, place: Place): void {
  const isKnown = (ap: Ap) => OF_AP.some((name) => Object.hasOwn(ap, name));
  const known = new Map(old.aps.ap.filter(isKnown).map((ap) => [ap.serialNumber, ap]));
  // The user has seen a few of thousands.
  if (known.size === 0) return;
  for (const venue of tenant.venues.venue) {
    venue.aps.ap.forEach((ap) => {
      const before = known.get(ap.serialNumber);
      if (before) keep(OF_AP, before, ap, place);
    });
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
