/*
 * Builds the document of the richest demo tenant. The networks are made first, because the venues
 * refer to them by key and the document lists them in full; both uses must see the same objects.
 * RADIUS connectors are tied to the networks by plain name only, so those names have to agree
 * between the two functions. The venues share one running AP counter, which makes the order of the
 * statements there part of the data.
 */
import type { Ap, RadiusServer, TenantDocument, Venue } from '../wire/tenant-document';
import {
  dpskNetwork,
  network,
  onAllAps,
  openNetwork,
  passphraseNetwork,
  portalNetwork,
  turnedOn,
  weekly,
  wlanService,
} from './networks';
import { accountInformation, administrator, tenantDocument } from './tenants';
import { apGroup, keyOf, serialNumber, venue, wifiAp } from './venues';

/** Heron Inns, the tenant in which most things can be seen: six venues, 45 APs, a network of every kind. */
export function heronInns(): TenantDocument {
  const networks = createNetworks();
  // The third administrator is spread from a normal record and then marked deleted, so that record
  // stays in the list beside the active ones.
  return tenantDocument(
    'heron',
    ['wifi'],
    accountInformation('Heron Inns', [
      administrator('anna@example.com', 'Anna', 'Berg', 'primary-admin'),
      administrator('rita@example.com', 'Rita', 'Moss', 'read-only'),
      { ...administrator('dora@example.com', 'Dora', 'Pike', 'primary-admin'), 'admin-status': 'deleted' },
    ]),
    {
      venues: { venue: createVenues(networks) },
      networks: Object.values(networks),
      connectors: createConnectors(),
      recoveryPassphrase: 'recover-heron-1',
    },
  );
}

/**
 * Each property is a family that tenantDocument later splits into lists, and the property order is
 * the order of those lists. Keys come from display name and code, so renaming a network changes
 * its key. welcomeTest, oldScanner and oddOne are turned on at no venue; they exist in the
 * tenant's network list alone.
 */
function createNetworks() {
  // Given to two networks as a partial setting; wlanService merges it over its defaults, so the
  // other limits stay at zero. Welcome Test also overrides its SSID, so two networks with
  // different keys, Welcome_n03 and Welcome_Test_n04, share the SSID "Welcome".
  const perApLimit = { 'total-uplinkRateLimiting': 20 };
  // Must equal the name of a connector in createConnectors; nothing checks that the reference
  // resolves.
  const mainRadius = { 'auxiliary-access-service-ref': 'radius_main' };
  // Made ahead of the returned object because the Campus profile needs its name as a reference. It
  // shares the code n12 with Campus, yet the keys differ through the display names:
  // Campus_Setup_n12 and Campus_n12.
  const onboarding = wlanService('n12', 'Campus Setup', 'onboarding', 'Open', {
    'captive-portal': { 'walled-garden-whitelist': { domain: ['example.com', 'example.org'] } },
  });

  // A portal's settings replace whole defaults, which is why the logo of Free Wi-Fi comes with its
  // own language code. Day Pass passes an empty portal: with no type it becomes a "private-guest"
  // network with self-service off.
  return {
    staff: passphraseNetwork('n01', 'Staff', 'blue-kettle-42', { vlanId: 10 }),
    backOffice: network(wlanService('n02', 'Back Office', 'private', 'WPA2-Enterprise'), {
      'auxiliary-access-service': { ...mainRadius, 'auxiliary-accounting-service-ref': 'acct_main' },
    }),
    welcome: openNetwork('n03', 'Welcome', { 'advanced-customization': perApLimit }),
    welcomeTest: openNetwork('n04', 'Welcome Test', { ssid: 'Welcome', 'advanced-customization': perApLimit }),
    freeWifi: portalNetwork(
      'n05',
      'Free Wi-Fi',
      {
        type: 'anonymous',
        'max-devices-per-user': '1',
        'webpage-package': { 'language-code': 'en', logo: { name: keyOf('Free Wi-Fi', 'n05') } },
      },
      {
        startPage: 'https://www.example.com/welcome',
        'advanced-customization': { 'user-uplinkRateLimiting': '5.00mbps', 'user-downlinkRateLimiting': '0.50mbps' },
      },
    ),
    guestSignIn: portalNetwork('n06', 'Guest Sign-In', {
      type: 'guest-defined-credential',
      'max-devices-per-user': '2',
      'enable-sms-login': true,
      'credential-duration': 12,
      'external-identity-provider': [{ name: 'google', source: 'vantel' }],
    }),
    visitors: portalNetwork('n07', 'Visitors', {
      type: 'host-confirmation',
      'max-devices-per-user': '1',
      'host-domain': ['example.com', 'example.org'],
      'duration-choice': ['24'],
    }),
    dayPass: portalNetwork('n08', 'Day Pass', {}),
    devices: dpskNetwork('n09', 'Devices', {
      'passphrase-length': 12,
      'passphrase-format': 'KeyboardFriendly',
      'passphrase-expiration': 'OneMonth',
    }),
    labDevices: dpskNetwork('n10', 'Lab Devices', {
      'passphrase-length': 18,
      'passphrase-format': 'Secure',
      'passphrase-expiration': 'Unlimited',
    }),
    partnerPortal: network(
      wlanService('n11', 'Partner Portal', 'private', 'Open-CaptivePortal', { 'wispr-aaa': { auth: 'zone-a' } }),
    ),
    campus: {
      ...network(wlanService('n12', 'Campus', 'private', 'WPA2-Enterprise'), {
        'onboarding-wlan-binding-ref': onboarding.name,
        'connector-to-subscriber-portal-ref': keyOf('Campus', 'n12'),
        'auxiliary-access-service': mainRadius,
      }),
      onboarding,
      subscriberPortal: {
        name: keyOf('Campus', 'n12'),
        'display-name': 'Campus',
        url: 'https://onboarding.example.com/campus',
      },
    },
    oldScanner: network(
      wlanService('n13', 'Old Scanner', 'private', 'WEP', { 'wep-key-104': '0123456789abcdef0123456789' }),
    ),
    /** A combination that the app doesn't know. */
    oddOne: network(wlanService('n14', 'Odd One', 'private', 'Open')),
  };
}

/**
 * The main entry alone has a secondary server. No network above refers to radius_annex or
 * radius_lab, while radius_main serves two networks and acct_main one.
 */
function createConnectors() {
  return {
    'connector-to-authentication-service': [
      {
        name: 'radius_main',
        'server-info': radiusServer('10.20.0.10', 'main-key-1'),
        'secondary-server-info': radiusServer('10.20.0.11', 'main-key-2'),
      },
      { name: 'radius_annex', 'server-info': radiusServer('10.20.0.20', 'annex-key') },
      { name: 'radius_lab', 'server-info': radiusServer('10.20.0.30', 'lab-key') },
    ],
    'connector-to-accounting-service': [
      { name: 'acct_main', 'server-info': radiusServer('10.20.0.10', 'acct-key', 1813) },
    ],
  };
}

/**
 * The default is the standard RADIUS authentication port; accounting uses 1813, so the accounting
 * entry passes it explicitly and can share the main server's address.
 */
function radiusServer(address: string, secret: string, port = 1812): RadiusServer {
  return { 'ip-address': address, port, 'shared-secret': secret };
}

/**
 * All seven days hold the same array, not copies. That works because weekly only reads it;
 * changing one day's list in place would change the whole week.
 */
const everyDay = (...intervals: string[]) => ({
  monday: intervals,
  tuesday: intervals,
  wednesday: intervals,
  thursday: intervals,
  friday: intervals,
  saturday: intervals,
  sunday: intervals,
});
/**
 * The empty weekend lists have to follow the spread, or the weekday hours would win.
 */
const officeHours = () => weekly({ ...everyDay('08:00-18:00'), saturday: [], sunday: [] });

/**
 * Venues hold their APs in full but name networks and AP groups by key. An AP that is in a group
 * has to be in the venue's own list as well, since the group carries serial numbers alone.
 */
function createVenues(networks: ReturnType<typeof createNetworks>): Venue[] {
  const { staff, backOffice, welcome, freeWifi, guestSignIn, visitors, dayPass, devices, labDevices } = networks;
  // The floor keys are computed once because the AP locations and the floor plans both need them;
  // an AP with another spelling would point to no plan.
  const groundFloor = keyOf('Ground Floor', 'f01');
  const firstFloor = keyOf('First Floor', 'f02');
  // Counts through all venues, so that no serial number repeats within the tenant.
  let count = 0;
  // Each call takes the next number, starting with 501700001001. Without a location the last
  // argument is undefined and wifiAp leaves the metadata out.
  const ap = (name: string, location?: { floor: string; x: number; y: number }): Ap =>
    wifiAp(
      serialNumber(1, ++count),
      name,
      location && { 'floor-name': location.floor, 'x-loc': location.x, 'y-loc': location.y },
    );
  // Names restart at 1 for each prefix while serial numbers run on: aps('Harbour', 9) gives
  // Harbour-AP-1 the count 13, after the twelve APs of Main Hall.
  const aps = (name: string, amount: number) => Array.from({ length: amount }, (_, i) => ap(`${name}-AP-${i + 1}`));

  // These lists are numbered in the order in which they are written. Moving one, or adding an AP
  // to it, shifts the serial numbers of all that follow. The lobby APs stand in a row, x from 1000
  // to 7000.
  const lobby = Array.from({ length: 7 }, (_, i) =>
    ap(`Lobby-AP-${i + 1}`, { floor: groundFloor, x: 1000 * (i + 1), y: 2000 }),
  );
  // Counts 8 to 10, on the first floor at x 2000, 4000 and 6000.
  const offices = Array.from({ length: 3 }, (_, i) =>
    ap(`Office-AP-${i + 1}`, { floor: firstFloor, x: 2000 * (i + 1), y: 1000 }),
  );
  // Two APs in no group: AP-1 has no place on a plan, and AP-3 lies at 10000 by 10000, beyond the
  // plan's second calibration point at 8000 by 4000.
  const others = [ap('AP-1'), ap('AP-3', { floor: groundFloor, x: 10000, y: 10000 })];
  const harbour = aps('Harbour', 9);
  const lakeside = aps('Lakeside', 8);
  const depot = aps('Depot', 7);
  const oldTown = aps('OldTown', 5);
  // Ends the count at 45: 12 + 9 + 8 + 7 + 5 + 4.
  const north = aps('North', 4);

  // Kept in a constant because Back Office is limited to this group by its name, Offices_g02, and
  // the venue must list the very group that the mapping names.
  const officeGroup = apGroup('g02', 'Offices', offices);
  // Main Hall gives Back Office its own mapping, which replaces the default of all APs: unassigned
  // APs are left out and the group gets one radio and VLAN 20. At Lakeside the Tuesday entry
  // overrides the spread with two intervals, and the hours that run to midnight are written once
  // as 24:00 and once as 00:00, so readers of the schedule meet both forms.
  return [
    venue(
      'v01',
      'Main Hall',
      {
        address: { A1: '12 Elm Street', A3: 'Dallas', 'country-code': 'US' },
        position: ['32.78', '-96.80'],
        timezone: 'America/Chicago',
      },
      {
        'ap-groups': { 'ap-group': [apGroup('g01', 'Lobby', lobby, 'Entrance and bar'), officeGroup] },
        aps: { ap: [...lobby, ...offices, ...others] },
        floorplans: {
          floorplan: [
            {
              name: groundFloor,
              'display-name': 'Ground Floor',
              'floor-number': 0,
              'calibration-points': {
                'calibration-point1': {
                  'geo-coordinates': { latitude: '32.7804', longitude: '-96.8008' },
                  'x-loc': 0,
                  'y-loc': 0,
                },
                'calibration-point2': {
                  'geo-coordinates': { latitude: '32.7796', longitude: '-96.7992' },
                  'x-loc': 8000,
                  'y-loc': 4000,
                },
              },
            },
            { name: firstFloor, 'display-name': 'First Floor', 'floor-number': 1 },
          ],
        },
        'tenant-services-refs': {
          'access-service-profile-ref': [
            turnedOn(staff),
            turnedOn(welcome),
            turnedOn(backOffice, officeHours(), {
              'not-assigned-aps': false,
              'ap-groups': [{ 'ap-group': officeGroup.name, radio: '5', vlan: 20 }],
            }),
          ],
        },
      },
    ),
    venue(
      'v02',
      'Harbour House',
      {
        address: { A1: '3 Quay Street', A3: 'Hamburg', 'country-code': 'DE' },
        position: ['53.545', '9.97'],
        timezone: 'Europe/Berlin',
      },
      {
        aps: { ap: harbour },
        'tenant-services-refs': {
          'access-service-profile-ref': [turnedOn(staff), turnedOn(freeWifi, officeHours()), turnedOn(devices)],
        },
      },
    ),
    venue(
      'v03',
      'Lakeside',
      {
        address: { A1: '7 Pine Road', A3: 'Tallinn', 'country-code': 'EE' },
        position: ['59.40', '24.67'],
        timezone: 'Europe/Tallinn',
      },
      {
        aps: { ap: lakeside },
        'tenant-services-refs': {
          'access-service-profile-ref': [
            turnedOn(guestSignIn, weekly({ ...everyDay('08:00-18:00'), tuesday: ['08:00-18:00', '20:00-22:00'] })),
            turnedOn(networks.partnerPortal, weekly(everyDay('08:00-24:00'))),
            turnedOn(labDevices, weekly({ wednesday: ['22:00-00:00'] })),
          ],
        },
      },
    ),
    venue(
      'v04',
      'Mill Lane Depot',
      {
        address: { A1: '1 Mill Lane', A3: 'Dallas', 'country-code': 'US' },
        position: ['32.90', '-96.90'],
        timezone: 'America/Chicago',
      },
      { aps: { ap: depot }, ...onAllAps(welcome) },
    ),
    venue(
      'v05',
      'Old Town',
      {
        address: { A1: '5 Castle Hill', A3: 'Tallinn', 'country-code': 'EE' },
        position: ['59.437', '24.745'],
        timezone: 'Europe/Tallinn',
      },
      {
        'ap-groups': { 'ap-group': [apGroup('g03', 'Terrace', oldTown.slice(0, 2))] },
        aps: { ap: oldTown },
        ...onAllAps(staff, backOffice, welcome, freeWifi, guestSignIn, visitors, dayPass),
      },
    ),
    venue(
      'v06',
      'North Office',
      { address: { A3: 'Leeds', 'country-code': 'GB' }, position: ['53.80', '-1.55'], timezone: 'Europe/London' },
      { aps: { ap: north }, ...onAllAps(networks.campus) },
    ),
  ];
}
