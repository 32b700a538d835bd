/** A place of the tenant document that has an address of its own. */
export interface Place {
  /** Of a list: the members that make up the key of an entry. */
  keys?: readonly string[];
  /** It only holds others: nobody replaces or deletes it. */
  isContainer?: true;
  /** It can also be reached without "api/running/". */
  isPlain?: true;
  /** Its bodies are sent as they are, not under the place's name. */
  hasBareBodies?: true;
  /** Members of an entry that no caller sends: they stay when the entry is replaced. */
  lasting?: readonly string[];
  /** Members that an entry gets when they are missing or empty. */
  defaults?: Readonly<Record<string, unknown>>;
}

const apInterface = { keys: ['lan-name'] };
const connector = { keys: ['name'] };

/** By the names on the way to them, without keys: "roles" is a record at one place and a list of texts at another. */
const entities = new Map<string, Place>(
  Object.entries({
    'account-information/admin': { keys: ['username'], isPlain: true, lasting: ['admin-status'] },
    'account-information/admin/roles/delegated': { keys: ['name'], isPlain: true },
    'account-information/notification-endpoints/email': { keys: ['address'] },
    'account-information/notification-endpoints/sms': { keys: ['mobile-phone-number'], isPlain: true },
    'account-information/notification-endpoints/mobile-push': {
      keys: ['device-token', 'application-name', 'platform', 'device-id'],
    },
    'account-information/support-account/delegated-roles/delegated-to': { keys: ['account-id'], isPlain: true },
    'account-information/support-account/delegated-roles/delegated-from': {
      keys: ['account-id'],
      isPlain: true,
      lasting: ['delegated-by', 'var-swu-id'],
    },
    'account-administration': { hasBareBodies: true },
    'venues/venue': { keys: ['name'] },
    'venues/venue/ap-radio-customization': {},
    'venues/venue/ap-models/ap-model': { keys: ['model-name'] },
    'venues/venue/ap-models/ap-model/lan-port': apInterface,
    'venues/venue/ap-groups/ap-group': { keys: ['name'] },
    'venues/venue/ap-groups/ap-group/ap-members': { keys: ['serial-number'] },
    'venues/venue/aps/ap': { keys: ['serial-number'], lasting: ['soft-deletion-timestamp', 'installation-picture'] },
    'venues/venue/aps/ap/ap-radio-customization': {},
    'venues/venue/aps/ap/bonjour-policy-rules': { keys: ['name'] },
    'venues/venue/aps/ap/lan-ports/lan-port': apInterface,
    'venues/venue/floorplans/floorplan': { keys: ['name'] },
    'venues/venue/tenant-services-refs/access-service-profile-ref': {
      keys: ['service-profile-ref'],
      defaults: { 'wlan-ap-groups-mapping': { 'all-aps-radio': 'both' } },
    },
    'venues/venue/tenant-services-refs/access-service-profile-ref/schedule-service': {},
    'venues/venue/tenant-services-refs/access-service-profile-ref/wlan-ap-groups-mapping': {},
    'venues/venue/tenant-services-refs/access-service-profile-ref/wlan-ap-groups-mapping/ap-groups': {
      keys: ['ap-group'],
    },
    'venues/venue/tenant-services-refs/lte-network-profile-ref': {},
    'network-profiles/access-network-profile': {
      keys: ['name'],
      lasting: ['dns-override-service-ref', 'auxiliary-access-service/dpsk-wlan-service-ref'],
    },
    'network-profiles/lte-network-profile': { keys: ['name'], isPlain: true },
    'services/wlan-service': { keys: ['name'] },
    'services/wlan-service/advanced-customization/user-traffic-policy': {},
    'services/lte-service': { keys: ['name'], isPlain: true },
    'services/recovery-service': {},
    'services/auxiliary-access-services/guest-access-portal-service': {
      keys: ['name'],
      lasting: ['webpage-package/logo', 'webpage-package/top-image'],
    },
    'services/auxiliary-access-services/guest-access-portal-service/external-identity-provider': { keys: ['name'] },
    'services/auxiliary-access-services/guest-access-portal-service/webpage-package': {
      isPlain: true,
      hasBareBodies: true,
    },
    'services/auxiliary-access-services/guest-access-portal-service/webpage-package/top-image': { keys: ['name'] },
    'services/auxiliary-access-services/dpsk-wlan-service': { keys: ['name'] },
    'services/access-service-to-local-networking-connectors/wlan-service-to-local-networking-connector': connector,
    'tenant-supplied-services/auxiliary-access-services/connector-to-authentication-service': connector,
    'tenant-supplied-services/auxiliary-access-services/connector-to-accounting-service': connector,
    'tenant-supplied-services/auxiliary-access-services/connector-to-subscriber-portal': connector,
  } satisfies Record<string, Place>),
);

/** The records on the way to them. */
const containers = new Set(
  [...entities.keys()].flatMap((path) => {
    const names = path.split('/');
    return names.slice(1).map((_, index) => names.slice(0, index + 1).join('/'));
  }),
);

export function placeAt(names: string): Place | undefined {
  return entities.get(names) ?? (containers.has(names) ? { isContainer: true } : undefined);
}

/** The names on the way to a member. */
export function namesBelow(names: string, name: string): string {
  return names ? `${names}/${name}` : name;
}
