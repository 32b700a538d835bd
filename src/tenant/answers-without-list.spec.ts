/*
 * Makes sure that an answer without its expected list isn't mistaken for an empty list. The first
 * test opens a tenant, plants a faulty answer for one path and expects the request to fail
 * although its status is 200. The second test shows the exception: where the answer counts zero
 * entries, or the tree holds nothing to ask about, the same gap gives an empty result.
 */
import { RequestFailed } from '../reference/request-failed';
import { openTenant } from './testing/tenant-session';
import type { Tenant } from './tree/tenant-tree';

const empty = { body: {} };
const guests = ({ endUser }: Tenant) =>
  endUser.getGuests({ page: 0, recordsPerPage: 50, excludeGuestUserType: [], FORCE_ACTION: true });
const groups = ({ apGroups }: Tenant) => apGroups.getApGroupStatus();
const venueStates = ({ venues }: Tenant) => venues.venue.refresh();

// Each row has a name, the pattern of the path to disturb, the faulty answer and the request that
// meets it. The second row shows that a count doesn't replace the list: a total of 3 without
// entries fails too.
it.each<[string, string, object, (tenant: Tenant) => Promise<unknown>]>([
  ['guests', 'end-user/read', empty, guests],
  ['guests, though there are some', 'end-user/read', { body: { 'total-records': 3 } }, guests],
  ['DPSK users', 'dpsk-query', empty, ({ dpskUser }) => dpskUser.getDpsks({ recordsPerPage: 50 })],
  ['the states of AP groups', 'status-by-ap-group', { body: { output: {} } }, groups],
  ['the client of an address', 'get-client', { body: '', type: 'text/plain' }, (tenant) => tenant.getClientByAddress()],
  ['the states of venues', 'venues/venue/state', empty, venueStates],
  ['the clients of venues', 'venue/client-count', empty, ({ venues }) => venues.refresh()],
  ['the states of APs', 'select=venues/venue\\(', { body: { 'vantel-tnb:tenant': {} } }, ({ aps }) => aps.ap.refresh()],
  [
    'passphrases',
    'psk-passphrase-clear',
    { body: { 'vantel-tnb:collection': {} } },
    ({ services }) => services.wlanService.byId('Staff_n01')!.pskPassphraseClear!.refresh(),
  ],
  [
    'shared secrets',
    'shared-secret-clear',
    empty,
    ({ tenantSuppliedServices: { auxiliaryAccessServices } }) =>
      auxiliaryAccessServices.connectorToAuthenticationService.refresh(),
  ],
])('an answer without %s is a failure', async (_name, path, fault, ask) => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  // Planted after the tenant is open, so that opening it isn't disturbed. The fault names no
  // status, and the rejection is expected to carry 200.
  await service.control('POST', 'faults', { method: '*', path, ...fault });
  await expect(ask(store.tenant)).rejects.toEqual(new RequestFailed(200, expect.any(String) as string));
});

it('where there is nothing to list, the list may be missing', async () => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  const { apGroups, venues } = store.tenant;
  const answer = (path: string, body: object) => service.control('POST', 'faults', { method: '*', path, body });
  await answer('end-user/read', { 'total-records': 0 });
  expect(await guests(store.tenant)).toHaveLength(0);
  // The groups must go from the tree first: the same answer, an empty `output`, is a failure in
  // the table above, where the tenant still has groups.
  apGroups.apGroup.refill([]);
  await answer('status-by-ap-group', { output: {} });
  expect(await groups(store.tenant)).toEqual({});
  venues.venue.refill([]);
  await answer('venues/venue/state', { 'vantel-tnb:venues': {} });
  expect(await venueStates(store.tenant)).toHaveLength(0);
});
