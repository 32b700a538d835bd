/*
 * Runs the table of entity models against a simulated service and checks both sides of every
 * change. KINDS says which entity to make, change or delete at which place in the tree, and which
 * requests should come of it. The first test works through it in order on one shared session, so
 * later rows can build on what earlier ones left, and after each change compares the tree with a
 * fresh load. At the end the log of the service, shortened by changesReceivedBy, has to equal the
 * requests in KINDS. The second test has its effect only when types are checked.
 */
import { TestBed } from '@angular/core/testing';
import { DataAccess } from '../data-access';
import type { SimulatedService } from '../testing/simulated-service';
import { openTenant } from '../testing/tenant-session';
import type { Tenant } from '../tree/tenant-tree';
import type { ChangeOptions } from '../tree/tree-types';
import { TreeList } from '../tree/tree-node';
import type { Data } from './entity-model';
import { entityModels } from './entity-models';
import type { EntityRows } from './entity-records';

/**
 * Addresses begin here without a slash, because changesReceivedBy cuts off what stands before them
 * and then compares with startsWith.
 */
const RUNNING = 'api/running/tenants/tenant/quarry';
const VENUE = `${RUNNING}/venues/venue/Lower_Quarry_v02`;

/** Short names for the beginnings of addresses. */
const SHORT = {
  R: `${VENUE}/tenant-services-refs/access-service-profile-ref`,
  V: VENUE,
  F: 'api/running/file-manager/tenants/tenant/quarry/venues/venue/Lower_Quarry_v02/floorplans',
  S: `${RUNNING}/services/auxiliary-access-services`,
  C: `${RUNNING}/tenant-supplied-services/auxiliary-access-services`,
  A: RUNNING,
  T: 'tenants/tenant/quarry',
};

/**
 * From here to the account follow places in the tree, not addresses: members are in camel case and
 * nodeAt walks them. A place therefore says "tenantServicesRefs" where the address in SHORT says
 * "tenant-services-refs".
 */
const venue = 'venues/venue/Lower_Quarry_v02';
const reference = `${venue}/tenantServicesRefs/accessServiceProfileRef`;
const auxiliary = 'services/auxiliaryAccessServices';
const connectors = 'tenantSuppliedServices/auxiliaryAccessServices';
const account = 'accountInformation';
/**
 * Both connector rows hold this same object, so a test that wrote into it would change the other
 * row as well.
 */
const serverInfo = { ipAddress: '10.1.1.1', port: 1812, sharedSecret: 'oak-door-7' };

/**
 * Where the tree holds a kind of entity ("[]": as the elements of a list), what a new one holds, and the requests that its
 * changes send, each with the name under which the body is wrapped.
 */
const KINDS: [place: string, entity: Data, ...requests: string[]][] = [
  [
    'venues/venue[]',
    { name: 'Barn' },
    'POST A/venues venue',
    'PATCH A/venues/venue/Barn venue',
    'DELETE A/venues/venue/Barn',
  ],
  [`${venue}/apRadioCustomization`, {}, 'PUT V/ap-radio-customization ap-radio-customization'],
  [
    `${venue}/apGroups/apGroup[]`,
    { name: 'Gate' },
    'POST V/ap-groups ap-group',
    'PUT V/ap-groups/ap-group/Gate ap-group',
    'DELETE V/ap-groups/ap-group/Gate',
  ],
  [
    `${venue}/aps/ap[]`,
    { serialNumber: '501799000001' },
    'POST V/aps ap',
    'PUT V/aps/ap/501799000001 ap',
    'DELETE V/aps/ap/501799000001',
  ],
  [`${venue}/aps`, {}, 'PATCH V/aps aps'],
  [
    `${venue}/aps/ap/501700003003/apRadioCustomization`,
    {},
    'PUT V/aps/ap/501700003003/ap-radio-customization ap-radio-customization',
  ],
  [
    `${venue}/aps/ap/501700003003/bonjourPolicyRules[]`,
    { name: 'print' },
    'POST V/aps/ap/501700003003 bonjour-policy-rules',
    'PUT V/aps/ap/501700003003/bonjour-policy-rules/print bonjour-policy-rules',
    'DELETE V/aps/ap/501700003003/bonjour-policy-rules/print',
  ],
  [
    `${venue}/floorplans/floorplan[]`,
    { name: 'Yard' },
    'POST F floorplan',
    'PATCH F/floorplan/Yard floorplan',
    'DELETE F/floorplan/Yard',
  ],
  [
    `${reference}[]`,
    { serviceProfileRef: 'Handhelds_n02', wlanApGroupsMapping: { allApsRadio: 'both' } },
    'POST V/tenant-services-refs access-service-profile-ref',
    'PUT R/Handhelds_n02 access-service-profile-ref',
    'DELETE R/Handhelds_n02',
  ],
  [
    `${reference}/Site_Crew_n01/wlanApGroupsMapping`,
    {},
    'PUT R/Site_Crew_n01/wlan-ap-groups-mapping wlan-ap-groups-mapping',
  ],
  [
    `${reference}/Site_Crew_n01/scheduleService`,
    { dayOfWeek: [{ day: 'monday' }] },
    'POST R/Site_Crew_n01 schedule-service',
    'PUT R/Site_Crew_n01/schedule-service schedule-service',
  ],
  [
    `${venue}/tenantServicesRefs/lteNetworkProfileRef`,
    { name: 'Yard_LTE_n03' },
    'POST V/tenant-services-refs lte-network-profile-ref',
    'DELETE V/tenant-services-refs/lte-network-profile-ref',
  ],
  [
    'services/wlanService[]',
    { name: 'Spare' },
    'POST A/services wlan-service',
    'PUT A/services/wlan-service/Spare wlan-service',
    'DELETE A/services/wlan-service/Spare',
  ],
  [
    'services/wlanService/Site_Crew_n01/advancedCustomization/userTrafficPolicy',
    { name: 'calm' },
    'POST A/services/wlan-service/Site_Crew_n01/advanced-customization user-traffic-policy',
    'PUT A/services/wlan-service/Site_Crew_n01/advanced-customization/user-traffic-policy user-traffic-policy',
    'DELETE A/services/wlan-service/Site_Crew_n01/advanced-customization/user-traffic-policy',
  ],
  [
    'services/lteService[]',
    { name: 'Spare' },
    'POST A/services lte-service',
    'PUT A/services/lte-service/Spare lte-service',
    'DELETE T/services/lte-service/Spare',
  ],
  [
    'networkProfiles/accessNetworkProfile[]',
    { name: 'Second', accessServiceRef: 'Site_Crew_n01' },
    'POST A/network-profiles access-network-profile',
    'PUT A/network-profiles/access-network-profile/Second access-network-profile',
    'DELETE A/network-profiles/access-network-profile/Second',
  ],
  [
    'networkProfiles/lteNetworkProfile[]',
    { name: 'Second', lteServiceRef: 'Yard_LTE_n03' },
    'POST T/network-profiles/lte-network-profile',
    'PUT T/network-profiles/lte-network-profile/Second',
    'DELETE T/network-profiles/lte-network-profile/Second',
  ],
  [
    'services/accessServiceToLocalNetworkingConnectors/wlanServiceToLocalNetworkingConnector[]',
    { name: 'lan' },
    'POST A/services/access-service-to-local-networking-connectors wlan-service-to-local-networking-connector',
    'PATCH A/services/access-service-to-local-networking-connectors/wlan-service-to-local-networking-connector/lan wlan-service-to-local-networking-connector',
    'DELETE A/services/access-service-to-local-networking-connectors/wlan-service-to-local-networking-connector/lan',
  ],
  [
    `${connectors}/connectorToAuthenticationService[]`,
    { name: 'radius', serverInfo },
    'POST C connector-to-authentication-service',
    'PUT C/connector-to-authentication-service/radius connector-to-authentication-service',
    'DELETE C/connector-to-authentication-service/radius',
  ],
  [
    `${connectors}/connectorToAccountingService[]`,
    { name: 'radius', serverInfo },
    'POST C connector-to-accounting-service',
    'PUT C/connector-to-accounting-service/radius connector-to-accounting-service',
    'DELETE C/connector-to-accounting-service/radius',
  ],
  [
    `${connectors}/connectorToSubscriberPortal[]`,
    { name: 'portal' },
    'POST C connector-to-subscriber-portal',
    'PATCH C/connector-to-subscriber-portal/portal connector-to-subscriber-portal',
    'DELETE C/connector-to-subscriber-portal/portal',
  ],
  [
    `${auxiliary}/dpskWlanService[]`,
    { name: 'keys' },
    'POST S dpsk-wlan-service',
    'PUT S/dpsk-wlan-service/keys dpsk-wlan-service',
    'DELETE S/dpsk-wlan-service/keys',
  ],
  [
    `${auxiliary}/guestAccessPortalService[]`,
    { name: 'hall' },
    'POST S guest-access-portal-service',
    'PUT S/guest-access-portal-service/hall guest-access-portal-service',
  ],
  [
    `${auxiliary}/guestAccessPortalService/hall/webpagePackage`,
    { title: 'Hello' },
    'POST T/services/auxiliary-access-services/guest-access-portal-service/hall/webpage-package',
    'PUT T/services/auxiliary-access-services/guest-access-portal-service/hall/webpage-package',
    'DELETE T/services/auxiliary-access-services/guest-access-portal-service/hall/webpage-package',
  ],
  [`${auxiliary}/guestAccessPortalService[]`, {}, 'DELETE S/guest-access-portal-service/hall'],
  ['services/recoveryService', {}, 'PATCH A/services/recovery-service recovery-service'],
  [
    `${account}/admin[]`,
    { username: 'Tom@example.com' },
    'POST T/account-information/admin',
    'PUT T/account-information/admin/tom@example.com',
    'DELETE T/account-information/admin/tom@example.com',
  ],
  [
    `${account}/admin/lena@example.com/roles/delegated[]`,
    { name: 'heron', roles: 'admin' },
    'POST T/account-information/admin/lena@example.com/roles/delegated',
  ],
  [
    `${account}/supportAccount/delegatedRoles/delegatedTo[]`,
    { accountId: 'fern' },
    'POST T/account-information/support-account/delegated-roles/delegated-to',
    'PUT T/account-information/support-account/delegated-roles/delegated-to/fern',
    'DELETE T/account-information/support-account/delegated-roles/delegated-to/fern',
  ],
  [
    `${account}/supportAccount/delegatedRoles/delegatedFrom[]`,
    {},
    'PUT T/account-information/support-account/delegated-roles/delegated-from/birch',
  ],
  ['accountAdministration', {}, 'PATCH A/account-administration'],
  [
    `${account}/notificationEndpoints/email[]`,
    { address: 'Tom@example.com' },
    'POST A/account-information/notification-endpoints email',
    'PATCH A/account-information/notification-endpoints/email/tom@example.com email',
    'DELETE A/account-information/notification-endpoints/email/tom@example.com',
  ],
  [
    `${account}/notificationEndpoints/sms[]`,
    { mobilePhoneNumber: '+4915123456789' },
    'POST T/account-information/notification-endpoints/sms',
    'PUT T/account-information/notification-endpoints/sms/+4915123456789',
    'DELETE T/account-information/notification-endpoints/sms/+4915123456789',
  ],
];

/**
 * The verbs as the test needs them. For a list, create is called on the list itself and the other
 * two on one of its elements; for a single record all are called on the record.
 */
interface Changeable {
  create(): Data & { submit(options: ChangeOptions): Promise<unknown> };
  cloneForUpdate(): { submit(options: ChangeOptions): Promise<unknown> };
  delete(options: ChangeOptions): Promise<unknown>;
}

/**
 * Keeps the engine from loading the tenant after a change. With a load, the tree would match the
 * service anyway, and the comparison would no longer show whether the engine had brought the
 * change into the tree by itself.
 */
const withoutLoad = { shallRefreshData: false };

describe('the table of entity models', () => {
  // The order of the rows matters. The guest portal "hall" is created in one row, gets its webpage
  // package in the next, and is deleted only in the third, which is why that DELETE has a row of
  // its own.
  it('sends the changes of every kind of entity where the service takes them, and the tree follows', async () => {
    const { service, store } = await openTenant('lena@example.com', 'quarry');
    // The row for delegatedFrom has only a PUT, so the entity that it changes must be there
    // beforehand. It is posted directly, past the engine, and the tree learns of it by the load
    // that follows.
    await TestBed.inject(DataAccess).post(
      'tenants/tenant/quarry/account-information/support-account/delegated-roles/delegated-from',
      { 'account-id': 'birch' },
    );
    await store.refreshData();
    // Empties the log, so that the POST above doesn't turn up among the changes that are compared
    // at the end.
    await service.control('DELETE', 'requests');

    for (const [place, entity, ...requests] of KINDS) {
      for (const request of requests) {
        // Looked up anew for every request: the comparison below loads the tenant again each time,
        // and a node kept from before could belong to an earlier tree.
        const node = nodeAt(store.tenant, place.replace('[]', ''));
        // The last element is taken for the one that the POST of the same row has just made, so
        // new entities have to come last in their list after a load, too. If the list is still
        // empty this is undefined, which does no harm, as a POST uses the list and not the target.
        const target = (place.endsWith('[]') ? (node as TreeList<unknown>).at(-1) : node) as Changeable;
        // The members are assigned to the edit itself, not spread into a new object: submit sends
        // the very record that it was defined on, and as a property that isn't enumerable it would
        // be lost in a spread.
        if (request.startsWith('POST')) await Object.assign((node as Changeable).create(), entity).submit(withoutLoad);
        else if (request.startsWith('DELETE')) await target.delete(withoutLoad);
        else await Object.assign(target.cloneForUpdate(), { displayName: 'Renamed' }).submit(withoutLoad);
        // Taken before the load in the next line, as a plain copy that the load can't alter.
        const followed = contentOf(store.tenant);
        expect(followed, request).toEqual(contentOf(await store.refreshData()));
      }
    }
    // Order and number count here: a request too many, one missing or two exchanged make it fail,
    // even where the tree came out right.
    expect(await changesReceivedBy(service)).toEqual(KINDS.flatMap(([, , ...requests]) => requests));
  });

  it('names members that the records have, and gives edit copies no others', () => {
    // Never called: these lines are for the compiler.
    const misspelt = ({ venues }: Tenant): Partial<EntityRows>[] => {
      // A valid row to spread into the faulty ones, so that the overwritten member is the only
      // thing wrong with each.
      const row = entityModels._apGroupModel;
      const venue = venues.venue[0]!.cloneForUpdate();
      // Has no expected error: this member must remain writable in the copy of a venue.
      venue.geocodedAddress = { latitude: '1', longitude: '2' };
      // @ts-expect-error The copy of a venue has no AP groups.
      venue.apGroups = {};
      // @ts-expect-error A new venue takes no AP groups over.
      venues.venue.create({ apGroups: {} });
      // The declared return type is what the literals are checked against. Each one stays on a
      // single line, because the directive covers only the next line.
      return [
        // @ts-expect-error The description would be deleted on the service.
        { _apGroupModel: { ...row, ncsAttributes: ['name', 'descripton'] } },
        // @ts-expect-error So would the members.
        { _apGroupModel: { ...row, ncsAttributes: ['name', { apMembers: [['serial']] }] } },
        // @ts-expect-error The copy would lack its description.
        { _apGroupModel: { ...row, attributes: ['name', 'descripton'] } },
      ];
    };
    expect(misspelt).toBeDefined();
  });
});

/**
 * Walks from the tenant by member names, and by key where it stands on a list:
 * "venues/venue/Lower_Quarry_v02" reads venues, then its list venue, then asks that for the id. A
 * name missing midway throws at the next step; one missing at the end gives undefined.
 */
function nodeAt(tenant: Tenant, place: string): unknown {
  return place
    .split('/')
    .reduce<unknown>((node, name) => (node instanceof TreeList ? node.byId(name) : (node as Data)[name]), tenant);
}

/** What is said in a part of the tree: it makes records and lists without content by itself. */
function contentOf(part: unknown): unknown {
  // Null is returned as it is and counts as content. Nothing guards against cycles, so a member
  // that leads back up the tree must not be enumerable.
  if (typeof part !== 'object' || part === null) return part;
  // Lists become records by index, so two lists are equal only if their elements have the same
  // order.
  const members = Object.entries(part).map(([name, member]) => [name, contentOf(member)] as const);
  // Works from the inside out: { name: 'Gate', description: '', aps: [] } becomes { name: 'Gate'
  // }, since the empty list has already turned into undefined. Values such as false and 0 stay.
  const present = members.filter(([, member]) => member !== undefined && member !== '');
  return present.length > 0 ? Object.fromEntries(present) : undefined;
}

/** Those that the service accepted. */
async function changesReceivedBy(service: SimulatedService): Promise<string[]> {
  const { requests } = await service.control<{
    requests: { method: string; address: string; body?: Data; status: number }[];
  }>('GET', 'requests');
  // The engine reads entities anew after many changes; those GETs are no changes and are left out,
  // as is whatever was answered with 300 or above.
  return requests
    .filter(({ method, status }) => method !== 'GET' && status < 300)
    .map(({ method, address, body = {} }) => {
      const path = address.replace('/na/t/quarry/', '');
      // The first match wins, so in SHORT the longer beginnings have to precede those they start
      // with: R before V, and R, V, S and C before A. With A first, "V/aps" would come out as
      // "A/venues/venue/Lower_Quarry_v02/aps". An address that matches none stays whole.
      const [sign, beginning] = Object.entries(SHORT).find(([, start]) => path.startsWith(start)) ?? ['', ''];
      // A body counts as wrapped if its only member holds an object: { venue: {…} } gives "venue",
      // while { 'account-id': 'fern' } gives an empty name.
      const [name, ...others] = Object.entries(body).map(([member, value]) =>
        typeof value === 'object' ? member : '',
      );
      // Without a body the name is undefined, which join turns into nothing; trim then takes away
      // the space left at the end, as in "DELETE V/aps/ap/501799000001".
      return [method, sign + path.slice(beginning.length), others.length === 0 ? name : ''].join(' ').trim();
    });
}
