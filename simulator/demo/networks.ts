/*
 * Makes the linked records behind each kind of network and the references by which venues turn
 * them on. wlanService fills in the defaults, network adds the profile, and the kind-specific
 * makers build on both and attach a portal or passphrase service where one is needed. The links
 * are plain keys, taken from the finished service's name, so that they cannot drift apart.
 * turnedOn then refers to the profile, never to the service itself.
 */
import type {
  AccessNetworkProfile,
  AccessServiceProfileRef,
  DpskWlanService,
  GuestAccessPortalService,
  ScheduleService,
  SubscriberPortalConnector,
  Venue,
  WlanApGroupsMapping,
  WlanService,
} from '../wire/tenant-document';
import { keyOf } from './venues';

/** The records that make up one network: they bear its key as their name. */
export interface NetworkFamily {
  profile: AccessNetworkProfile;
  service: WlanService;
  /**
   * A second WLAN service with a key of its own; the profile points to it through its onboarding
   * reference.
   */
  onboarding?: WlanService;
  /**
   * Reached from the profile through 'guest-access-portal-service-ref', as the record below is
   * through 'dpsk-wlan-service-ref'.
   */
  portal?: GuestAccessPortalService;
  dpsk?: DpskWlanService;
  subscriberPortal?: SubscriberPortalConnector;
}

type Security = WlanService['wlan-security'];

export function wlanService(
  code: string,
  displayName: string,
  type: WlanService['wlan-type'],
  security: Security,
  settings: Partial<WlanService> = {},
): WlanService {
  // Taken out so that it can be merged into the defaults; left among the others it would replace
  // the whole block. The merge is one level deep: a caller that passes 'radio-customization' has
  // to pass all of it.
  const { 'advanced-customization': advanced, ...others } = settings;
  // The caller's settings come last and win over the values above them, so a VLAN of 10 replaces 1
  // and an SSID may differ from the display name.
  return {
    name: keyOf(displayName, code),
    'display-name': displayName,
    ssid: displayName,
    enabled: true,
    vlanId: 1,
    'wlan-type': type,
    'wlan-security': security,
    'enable-mac-address-authentication': false,
    'advanced-customization': {
      'hide-ssid': false,
      'client-isolation': 0,
      'max-clients-onWlan-perRadio': 100,
      enableBandBalancing: true,
      'client-load-balancing-enable': true,
      'force-mobile-device-dhcp': false,
      'total-uplinkRateLimiting': 0,
      'total-downlinkRateLimiting': 0,
      'user-uplinkRateLimiting': '0.00mbps',
      'user-downlinkRateLimiting': '0.00mbps',
      'radio-customization': {
        'rf-band-usage': 'both',
        'phy-type-constraint': 'OFDM',
        'bss-minimum-phy-rate': 'default',
        'management-frame-minimum-phy-rate': '6',
      },
      ...advanced,
    },
    ...others,
  };
}

/** A network of a service and its profile alone; others are made from it. */
export function network(service: WlanService, references: Partial<AccessNetworkProfile> = {}): NetworkFamily {
  const { name, 'display-name': displayName } = service;
  // The profile and its service share one name, which lets a venue's profile reference double as
  // the network's key. Further references are spread last.
  return { service, profile: { name, 'display-name': displayName, 'access-service-ref': name, ...references } };
}

export function openNetwork(code: string, displayName: string, settings?: Partial<WlanService>): NetworkFamily {
  return network(wlanService(code, displayName, 'public', 'Open', settings));
}

export function passphraseNetwork(
  code: string,
  displayName: string,
  passphrase: string,
  settings?: Partial<WlanService>,
): NetworkFamily {
  return network(
    wlanService(code, displayName, 'private', 'WPA2-Personal', { 'psk-passphrase': passphrase, ...settings }),
  );
}

/**
 * The portal's type decides the kind: with one the network is public, without one it is
 * "private-guest". startPage is no field of the service, so it is split off and put into the
 * captive portal block.
 */
export function portalNetwork(
  code: string,
  displayName: string,
  portal: Partial<GuestAccessPortalService>,
  { startPage, ...settings }: Partial<WlanService> & { startPage?: string } = {},
): NetworkFamily {
  // Settings that bring their own 'captive-portal' replace this block entirely, including the
  // timeouts and the start page.
  const service = wlanService(code, displayName, portal.type ? 'public' : 'private-guest', 'Open-CaptivePortal', {
    'bypassCP-using-macAddress-authentication': true,
    'captive-portal': {
      'session-timeout': '1440',
      'grace-period': '60',
      'cp-reauthentication-interval': '240',
      ...(startPage && { 'start-page': startPage }),
    },
    ...settings,
  });
  const name = service.name;
  // Without a type, self-service is off but sponsored access is on, because undefined also differs
  // from "anonymous". The caller's fields are spread last and can override either flag.
  return {
    ...network(service, { 'auxiliary-access-service': { 'guest-access-portal-service-ref': name } }),
    portal: {
      name,
      'ui-name': displayName,
      'self-service-enabled': portal.type !== undefined,
      'sponsored-guest-access-enabled': portal.type !== 'anonymous',
      'reauthorization-delay': 0,
      'external-identity-provider': [],
      'webpage-package': { 'language-code': 'en' },
      ...portal,
    },
  };
}

export function dpskNetwork(
  code: string,
  displayName: string,
  passphrases: Omit<DpskWlanService, 'name'>,
): NetworkFamily {
  const service = wlanService(code, displayName, 'dpsk', 'WPA2-Personal');
  const name = service.name;
  return {
    ...network(service, { 'auxiliary-access-service': { 'dpsk-wlan-service-ref': name } }),
    dpsk: { name, ...passphrases },
  };
}

/** Turns a network on at a venue, on all its APs unless a mapping says otherwise. */
export function turnedOn(
  { profile }: NetworkFamily,
  schedule?: ScheduleService,
  mapping: WlanApGroupsMapping = { 'all-aps-radio': 'both' },
): AccessServiceProfileRef {
  // Without a schedule the key is absent rather than undefined.
  return {
    'service-profile-ref': profile.name,
    ...(schedule && { 'schedule-service': schedule }),
    'wlan-ap-groups-mapping': mapping,
  };
}

export function onAllAps(...networks: NetworkFamily[]): Pick<Venue, 'tenant-services-refs'> {
  // The arrow function is needed: passed directly to map, turnedOn would receive the index as
  // schedule and the array as mapping.
  return { 'tenant-services-refs': { 'access-service-profile-ref': networks.map((family) => turnedOn(family)) } };
}

const days = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;

/** A week that names its hours by day, such as { monday: ["08:00-18:00"] }; all other times are off. */
export function weekly(hours: Partial<Record<(typeof days)[number], string[]>>): ScheduleService {
  // The result has seven entries, Sunday first, whatever the order of the input; a day not named
  // gets an empty interval list. Intervals are numbered from 1 within their day, so
  // ["08:00-18:00", "20:00-22:00"] gives numbers 1 and 2.
  return {
    'day-of-week': days.map((day) => ({
      day,
      interval: (hours[day] ?? []).map((interval, index) => {
        // The times are passed on as text, with no check of form or order; the defaults cover a
        // text without a dash.
        const [start = '', stop = ''] = interval.split('-');
        return { 'interval-num': index + 1, 'local-start-time': start, 'local-stop-time': stop };
      }),
    })),
  };
}
