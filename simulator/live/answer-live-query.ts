/*
 * Answers GET requests under api/operational from the tenant's document and its live state.
 * Queries on the unused lists are turned away first; then the path inside the tenant picks a
 * handler, and addresses that don't fit that pattern go on to the picture queries. The handlers
 * defined here give their full answer and don't read the selection in the query.
 */
import { answerPictureQuery } from '../files/picture-queries';
import { Refusal, type Reply, type TenantRequest } from '../request';
import { answerByRoute, pathInTenant, type Route } from '../route';
import type { Venue } from '../wire/tenant-document';
import { countClients, listAps, reportOf } from './listed-ap';
import { recoveryPassphrase, sharedSecrets, wlanPassphrases } from './secrets';
import { venueState } from './venue-state';

const connectors = 'tenant-supplied-services/auxiliary-access-services';

/**
 * sharedSecrets is called while the table is built, once for each kind of connector, and gives
 * back the handler for it.
 */
const queries: Route[] = [
  ['venues', venueStates],
  ['venues/venue/*/state', oneVenueState],
  ['venues/venue/*/aps/ap/*', apState],
  ['services/wlan-service', wlanPassphrases],
  ['services/recovery-service/recovery-wlan-psk-clear', recoveryPassphrase],
  [`${connectors}/connector-to-authentication-service`, sharedSecrets('connector-to-authentication-service')],
  [`${connectors}/connector-to-accounting-service`, sharedSecrets('connector-to-accounting-service')],
  ['account-administration/delegated-to-customer-support', supportAccess],
  ['wispr-aaa', wisprProviders],
];

/** Known to the app's data layer, but no screen asks for them: last segments, and the beginning of one selection. */
const unused = [
  'counters',
  'client-count',
  'ap-status',
  'guests',
  'guest-data',
  'authentication-services',
  'services-data',
  'clients',
  'client-data',
  'get-dynamic-detail',
  'wlan-status',
  'wlans',
  'log-request',
  'ap-radio-customization',
  'installation-picture',
  'ap-models-defaults',
];
/**
 * Compared as beginnings, so whatever follows is refused as well. A selection that goes on with
 * "venues/venue/state" after the name matches neither and passes.
 */
const unusedSelections = ['select=venues/venue(', 'select=venues/venue/name;venues/venue/client-count'];

/** Answers what is read from the live datastore. */
export function answerLiveQuery(request: TenantRequest): Reply | undefined {
  const { method, path, query } = request;
  if (method !== 'GET' || path[0] !== 'api' || path[1] !== 'operational') return undefined;
  // This has to come before the routing: it also covers picture addresses, such as those that end
  // in "installation-picture".
  if (unused.includes(path.at(-1)!) || unusedSelections.some((selection) => query.startsWith(selection))) {
    throw new Refusal(501, 'the simulator does not answer this live query');
  }
  const inTenant = pathInTenant(request, 'api', 'operational');
  return inTenant ? answerByRoute(queries, request, inTenant) : answerPictureQuery(request);
}

function venueStates({ tenant }: TenantRequest): Reply {
  const venues = tenant.document.venues.venue.map((venue) => ({
    name: venue.name,
    state: venueState(tenant.live, venue),
  }));
  return { body: { 'vantel-tnb:venues': { venue: venues } } };
}

function oneVenueState({ tenant }: TenantRequest, name?: string): Reply {
  const venue = tenant.document.venues.venue.find((candidate) => candidate.name === name);
  if (!venue) throw new Refusal(404, `there is no venue "${name}"`);
  // The number of networks is given only here, not in the list of all venues.
  return { body: { 'vantel-tnb:state': { ...venueState(tenant.live, venue), 'wlan-count': countNetworks(venue) } } };
}

function countNetworks(venue: Venue): number {
  return venue['tenant-services-refs']?.['access-service-profile-ref']?.length ?? 0;
}

function apState({ tenant }: TenantRequest, _venue?: string, serial?: string): Reply {
  // The serial number is looked up across the whole tenant; the venue in the address isn't
  // compared.
  const listed = listAps(tenant).find(({ state }) => state.serial === serial);
  if (!listed) throw new Refusal(404, `there is no AP "${serial}"`);
  const { live } = tenant;
  // apStatus is asked because the status field holds only what was last set, while an AP can pass
  // to its next status by itself. Client counts are keyed by the state object, not by the serial
  // number, and an AP without an entry counts as 0.
  const states = {
    'status-code': live.apStatus(listed.state),
    ...reportOf(live, listed, countClients(live).get(listed.state) ?? 0),
  };
  return { body: { 'vantel-tnb:ap': { 'serial-number': serial, states } } };
}

function supportAccess({ tenant }: TenantRequest): Reply {
  return { body: { 'vantel-tnb:delegated-to-customer-support': tenant.live.isSupportInvited } };
}

/** Operators of hotspots whose portal a network may use; they are the same for all tenants. */
function wisprProviders(): Reply {
  const providers = [{ name: 'zone-a', description: 'Zone A Hotspots' }];
  return { body: { 'vantel-tnb:wispr-aaa': { auth: providers, acct: providers } } };
}
