/*
 * Checks reading and writing of a tenant's configuration by calling answerConfiguration directly,
 * without a server. send builds a request from a short address, read and parsed open the reply,
 * and heron gives the stored document to compare with. They share one world, made anew before each
 * test, so a test may delete a whole venue without disturbing the next. A request ends in a reply,
 * a thrown Refusal, or undefined when the address is no configuration.
 */
import { beforeEach, expect, it } from 'vitest';

import { createWorld } from '../demo/demo-world';
import { Refusal, type Method, type Reply, type TenantRequest } from '../request';
import type { TenantDocument } from '../wire/tenant-document';
import type { World } from '../world';
import { answerConfiguration } from './answer-configuration';

let world: World;
beforeEach(() => {
  world = createWorld(new Date('2026-01-07T09:15:00Z'));
});

/** In addresses A stands for the tenant below "api/running/", T for the bare path. */
function send(method: Method, address: string, body?: unknown, circumstances: Partial<TenantRequest> = {}) {
  const tenant = circumstances.tenant ?? world.tenants.get('heron')!;
  // A turns into T first, and the first T into the tenant's path: A/venues becomes
  // api/running/T/venues and then api/running/tenants/tenant/heron/venues. An address that is
  // written out in full must therefore hold no capital T.
  const path = address.replace(/^A/, 'api/running/T').replace('T', `tenants/tenant/${tenant.id}`).split('/');
  const user = world.accounts[0]!;
  return answerConfiguration({
    ...{ world, tenant, user, mayWrite: true, method, path, query: '', root: 'http://127.0.0.1:4300/na' },
    ...{ body, ...circumstances },
  });
}

function parsed(reply: Reply | undefined): Record<string, unknown> {
  return JSON.parse(reply?.body as string);
}

function read(address: string, circumstances?: Partial<TenantRequest>): unknown {
  return Object.values(parsed(send('GET', address, undefined, circumstances)))[0];
}

/**
 * A function, because the world is made only before each test and is another one every time.
 */
const heron = () => world.tenants.get('heron')!.document;
const quarry = () => ({ tenant: world.tenants.get('quarry')! });
const mainHall = 'A/venues/venue/Main_Hall_v01';
const connectors = 'A/tenant-supplied-services/auxiliary-access-services';
const portals = 'A/services/auxiliary-access-services/guest-access-portal-service';

it('reads the tenant, an entity and a list, each in its own form', () => {
  const tenant = parsed(send('GET', 'A'))['vantel-tnb:tenant'] as TenantDocument;
  expect(tenant.venues).toEqual(heron().venues);
  expect(Object.keys(parsed(send('GET', `${mainHall}/ap-groups/ap-group/Lobby_g01`)))).toEqual(['vantel-tnb:ap-group']);
  // A whole list comes under the general name of collection, with the name of the list inside,
  // while one entity comes under its own name.
  expect(parsed(send('GET', `${mainHall}/aps/ap`))).toEqual({
    'vantel-tnb:collection': { ap: heron().venues.venue[0]?.aps?.ap },
  });
});

it('shows no secret, and keeps one whose mask comes back', () => {
  const address = `${connectors}/connector-to-authentication-service/radius_main`;
  const text = send('GET', 'A')?.body as string;
  for (const secret of ['blue-kettle-42', 'main-key-1', 'main-key-2', 'recover-heron-1']) {
    expect(text).not.toContain(secret);
  }

  // What was read carries masks where the secrets are. One secret is replaced and the other goes
  // back as its mask, so only the first may change in the store.
  const connector = read(address) as Record<string, Record<string, unknown>>;
  connector['server-info']!['port'] = 1900;
  connector['secondary-server-info']!['shared-secret'] = 'new-key';
  send('PUT', address, { 'connector-to-authentication-service': connector });
  send('PATCH', 'A', { tenant: { services: { 'wlan-service': [read('A/services/wlan-service/Staff_n01')] } } });

  const stored = heron()['tenant-supplied-services']['auxiliary-access-services'];
  expect(stored['connector-to-authentication-service']?.[0]).toMatchObject({
    'server-info': { port: 1900, 'shared-secret': 'main-key-1' },
    'secondary-server-info': { 'shared-secret': 'new-key' },
  });
  expect(heron().services['wlan-service'][0]?.['psk-passphrase']).toBe('blue-kettle-42');
});

const newAp = { 'serial-number': '501700001046', 'provisioning-data': { name: 'Bar' }, 'lan-ports': '', tag: [] };
const dayPass = { 'service-profile-ref': 'Day_Pass_n08', 'wlan-ap-groups-mapping': '' };
/**
 * The key is made of device-token, application-name, platform and device-id, joined by commas:
 * a:b,pexa,GCM,d1. The member enable is not part of it.
 */
const push = { 'device-token': 'a:b', 'application-name': 'pexa', platform: 'GCM', 'device-id': 'd1', enable: true };
const plan = { name: 'Roof_x', 'display-name': 'Roof', 'floor-number': 2 };
const clerk = { username: 'clerk@example.com', firstname: 'Cleo' };

it.each([
  ['AP', `${mainHall}/aps`, 'ap', newAp, `${mainHall}/aps/ap/501700001046`],
  ['floor plan', `${mainHall}/floorplans`, 'floorplan', plan, `${mainHall}/floorplans/floorplan/Roof_x`],
  [
    'network on a venue',
    `${mainHall}/tenant-services-refs`,
    'access-service-profile-ref',
    dayPass,
    `${mainHall}/tenant-services-refs/access-service-profile-ref/Day_Pass_n08`,
  ],
  [
    'push endpoint',
    'A/account-information/notification-endpoints',
    'mobile-push',
    push,
    'A/account-information/notification-endpoints/mobile-push/a:b,pexa,GCM,d1',
  ],
  ['administrator', 'T/account-information/admin', undefined, clerk, 'T/account-information/admin/clerk@example.com'],
])('creates, reads and deletes: %s', (_kind, parent, name, content, address) => {
  // Only the administrator row has no name: its content is sent bare, while the others are wrapped
  // in the name of their list.
  const body = name ? { [name]: content } : content;
  expect(send('POST', parent, body)).toMatchObject({ status: 201 });
  const set = Object.entries(content).filter(([, value]) => value !== '');
  expect(read(address)).toMatchObject(Object.fromEntries(set));
  expect(() => send('POST', parent, body)).toThrow(/^object already exists: \/tenants\/tenant{heron}\//);
  send('DELETE', address);
  expect(() => read(address)).toThrow(/^object does not exist/);
});

it('takes floor plans and single services under their other addresses', () => {
  // Written out in full, as file-manager stands between api/running and the tenant. The plan is
  // then read under the usual address, which shows that both lead to one document.
  const plans = `api/running/file-manager/tenants/tenant/heron/venues/venue/Main_Hall_v01/floorplans`;
  send('POST', plans, { floorplan: plan });
  expect(read(`${mainHall}/floorplans/floorplan/Roof_x`)).toEqual(plan);
  expect(send('DELETE', 'T/services/wlan-service/Staff_n01')).toBeUndefined();
});

it('gives a venue one LTE network at a time', () => {
  const address = 'A/venues/venue/Lower_Quarry_v02/tenant-services-refs';
  const list = `${address}/lte-network-profile-ref`;
  const second = { name: 'Pit_LTE', 'display-name': 'Pit', 'lte-service-ref': 'Yard_LTE_n03' };
  // The venue needs a second network to refer to, made first so that the refusal below is not
  // about a missing one.
  send('POST', 'T/network-profiles/lte-network-profile', second, quarry());
  send('POST', address, { 'lte-network-profile-ref': ['Yard_LTE_n03'] }, quarry());
  expect(() => send('POST', address, { 'lte-network-profile-ref': ['Pit_LTE'] }, quarry())).toThrow(/already exists/);
  // Writing the list itself replaces its entry, where adding to it was refused.
  send('PUT', list, { 'lte-network-profile-ref': ['Pit_LTE'] }, quarry());
  expect(read(list, quarry())).toEqual(['Pit_LTE']);
  send('DELETE', list, undefined, quarry());
  expect(() => read(list, quarry())).toThrow(Refusal);
});

it('merges a network document into the tenant', () => {
  const portal = {
    name: 'Guest_Sign-In_n06',
    description: 'For guests',
    'host-domain': ['example.com'],
    'external-identity-provider': [{ name: 'facebook', source: 'vantel' }],
    'webpage-package': { 'top-image': { name: 'Guest_Sign-In_n06' }, 'tag-line': 'Hello' },
  };
  const network = { name: 'Guest_Sign-In_n06', vlanId: 30, _path: 'x', 'captive-portal': { 'start-page': '' } };
  const document = (guestPortal: unknown) => ({
    tenant: {
      services: {
        'wlan-service': [network],
        'auxiliary-access-services': { 'guest-access-portal-service': [guestPortal] },
      },
    },
  });
  send('PATCH', 'A', document(portal));
  // This second document leaves out the providers and the page, which must stay as they are. The
  // list of domains is replaced as a whole: appending would give three entries instead of two.
  send('PATCH', 'A', document({ name: portal.name, description: '', 'host-domain': ['example.com', 'example.org'] }));

  const stored = read(`${portals}/Guest_Sign-In_n06`);
  // Neither document sent a type, a language code or google, yet all must be there. The provider
  // that was sent is added beside google, and the single top-image is stored as a list of one.
  expect(stored).toMatchObject({
    type: 'guest-defined-credential',
    'host-domain': ['example.com', 'example.org'],
    'external-identity-provider': [{ name: 'google' }, { name: 'facebook' }],
    'webpage-package': { 'language-code': 'en', 'tag-line': 'Hello', 'top-image': [{ name: 'Guest_Sign-In_n06' }] },
  });
  expect(stored).not.toHaveProperty('description');
  const service = heron().services['wlan-service'].find(({ name }) => name === 'Guest_Sign-In_n06');
  expect(service).toMatchObject({ ssid: 'Guest Sign-In', vlanId: 30, 'captive-portal': { 'session-timeout': '1440' } });
  expect(service).not.toHaveProperty('_path');
});

it('replaces an entity but for what the app never sends', () => {
  const page = { 'language-code': 'de', logo: {} };
  send('PUT', `${portals}/Free_Wi-Fi_n05`, {
    'guest-access-portal-service': { name: 'Free_Wi-Fi_n05', 'webpage-package': page },
  });
  // toEqual allows nothing beyond these members, so whatever else the portal had must be gone. The
  // logo was sent without a name and comes back with that of the portal.
  expect(read(`${portals}/Free_Wi-Fi_n05`)).toEqual({
    name: 'Free_Wi-Fi_n05',
    'webpage-package': { 'language-code': 'de', logo: { name: 'Free_Wi-Fi_n05' } },
  });

  const profile = 'A/network-profiles/access-network-profile/Devices_n09';
  send('PUT', profile, { 'access-network-profile': { 'access-service-ref': 'Devices_n09', 'display-name': 'Things' } });
  // The body has no name, so it comes from the key in the path. The auxiliary-access-service was
  // not sent either and outlives the replacement.
  expect(read(profile)).toEqual({
    name: 'Devices_n09',
    'display-name': 'Things',
    'access-service-ref': 'Devices_n09',
    'auxiliary-access-service': { 'dpsk-wlan-service-ref': 'Devices_n09' },
  });
});

it('lets a new AP come alive, with a serial number that the whole service has once', () => {
  const { live } = world.tenants.get('heron')!;
  send('POST', `${mainHall}/aps`, { ap: newAp });
  expect(live.apStatus(live.aps.get('501700001046')!)).toBe('1001');

  const elsewhere = { ap: { ...newAp, 'serial-number': '501700003001' } };
  expect(() => send('POST', `${mainHall}/aps`, elsewhere)).toThrow(/already exists/);
  expect(() => send('POST', `${mainHall}/aps`, { ap: { 'serial-number': '12' } })).toThrow(
    'invalid value for: serial-number in /tenants/tenant{heron}/venues/venue{Main_Hall_v01}/aps/ap{12}',
  );
  // Of the three attempts only the first counts: 45 APs before, 46 now.
  expect(live.aps.size).toBe(46);
});

it('clears up after a deleted AP, AP group and venue', () => {
  const { live } = world.tenants.get('heron')!;
  send('DELETE', `${mainHall}/aps/ap/501700001001`);
  expect(read(`${mainHall}/ap-groups/ap-group/Lobby_g01`)).toHaveProperty('ap-members.length', 6);
  send('DELETE', `${mainHall}/ap-groups/ap-group/Offices_g02`);
  // The network stays on the venue when its AP group goes; the mapping merely loses the group.
  expect(read(`${mainHall}/tenant-services-refs/access-service-profile-ref/Back_Office_n02`)).toMatchObject({
    'wlan-ap-groups-mapping': { 'ap-groups': [] },
  });
  send('DELETE', mainHall);
  // There are 45 APs at first, 44 after the single deletion, and 33 once the venue takes its other
  // 11 along. Deleting the AP group removes none.
  expect(live.aps.size).toBe(33);
});

it('deletes a network from the outside in', () => {
  const steps = [
    'A/venues/venue/North_Office_v06/tenant-services-refs/access-service-profile-ref/Campus_n12',
    'A/network-profiles/access-network-profile/Campus_n12',
    `${connectors}/connector-to-subscriber-portal/Campus_n12`,
    'A/services/wlan-service/Campus_Setup_n12',
    'A/services/wlan-service/Campus_n12',
  ];
  for (const [index, step] of steps.entries()) {
    // For the first two steps each later one is tried ahead of its turn and must be refused: four
    // tries, then three. A refused try must leave its object in place, as the same deletion has to
    // succeed in its turn.
    if (index < 2) for (const later of steps.slice(index + 1)) expect(() => send('DELETE', later)).toThrow(Refusal);
    expect(send('DELETE', step)).toEqual({ status: 204 });
  }
});

const networkProfile = { name: 'New_x', 'access-service-ref': 'Nowhere' };

// Each row breaks one rule, and the pattern makes sure that it is refused for that reason and not
// for another.
it.each<[string, Method, string, unknown, RegExp]>([
  ['a profile without its WLAN', 'POST', 'A/network-profiles', { 'access-network-profile': networkProfile }, /Nowhere/],
  ['an unknown venue', 'POST', 'A/venues/venue/Nowhere/aps', { ap: newAp }, /does not exist/],
  ['an unknown element', 'POST', mainHall, { colour: { name: 'red' } }, /unknown element: colour/],
  ['a record in place of an entry', 'POST', 'A/venues/venue', { 'ap-radio-customization': {} }, /invalid value/],
  ['an unwrapped body', 'PUT', `${mainHall}/aps/ap/501700001001`, { tag: [] }, /missing element: ap/],
  ['another key than that of the path', 'PATCH', mainHall, { venue: { name: 'Other' } }, /invalid value for: name/],
  ['an entry without a key', 'PATCH', 'A', { tenant: { venues: { venue: [{}] } } }, /invalid value for: name/],
  ['a text in place of a record', 'PATCH', 'A', { tenant: { venues: 'none' } }, /invalid value for: venues/],
])('refuses %s and changes nothing', (_case, method, address, body, message) => {
  // heron() gives the live document, so without a copy it would be compared with itself and a
  // change would go unnoticed.
  const before = structuredClone(heron());
  expect(() => send(method, address, body)).toThrow(message);
  expect(heron()).toEqual(before);
});

it('lets a read-only administrator write nothing but the address for push messages', () => {
  const readOnly = { mayWrite: false };
  const endpoints = 'A/account-information/notification-endpoints';
  expect(() => send('POST', `${mainHall}/aps`, { ap: newAp }, readOnly)).toThrow(/read-only/);
  expect(() => send('PATCH', mainHall, { venue: { 'display-name': 'x' } }, readOnly)).toThrow(/read-only/);
  expect(() => send('DELETE', mainHall, undefined, readOnly)).toThrow(/read-only/);
  send('POST', endpoints, { 'mobile-push': push }, readOnly);
  expect(send('DELETE', `${endpoints}/mobile-push/a:b,pexa,GCM,d1`, undefined, readOnly)).toEqual({ status: 204 });
});

it('reaches no prototype', () => {
  // Parsed from text on purpose: in an object literal __proto__ would set the prototype, whereas
  // JSON.parse makes an ordinary member of it, as happens with a request body.
  const venue = JSON.parse('{"__proto__": {"polluted": 1}, "constructor": {"prototype": {"polluted": 1}}}');
  send('PATCH', mainHall, { venue });
  send('PATCH', 'A', JSON.parse('{"tenant": {"__proto__": {"polluted": 1}}}'));
  // A fresh object shows whether Object.prototype itself was changed.
  expect({}).not.toHaveProperty('polluted');
  expect(heron()).not.toHaveProperty('polluted');
  // As the name of a place it is simply unknown and gives undefined; as the key of a venue it
  // names an entry that is not there and is refused.
  expect(send('GET', 'A/__proto__')).toBeUndefined();
  expect(() => read('A/venues/venue/__proto__')).toThrow(Refusal);
  expect(() => send('POST', mainHall, JSON.parse('{"__proto__": {"polluted": 1}}'))).toThrow(/unknown element/);
});

it('leaves to others what is no configuration', () => {
  // Undefined, unlike a Refusal, leaves the request open for another part to answer. The reasons
  // differ: several go on to something that the document has no place for, one begins with
  // api/operational, and the last names a tenant other than the sender's.
  for (const address of [
    'A/account-administration/_operations/invite-support',
    `${mainHall}/aps/ap/501700001001/tools/reboot`,
    'T/end-user/create',
    'T/get-tenant-license-list/heron',
    'file-manager/tenants/tenant/heron/venues/venue/Main_Hall_v01/floorplans/floorplan/Roof_x/image/upload',
    'api/operational/tenants/tenant/heron/venues',
    'api/running/tenants/tenant/quarry',
  ]) {
    expect(send('POST', address, {})).toBeUndefined();
  }
});
