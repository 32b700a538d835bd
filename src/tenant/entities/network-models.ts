/*
 * Describes how networks and their services are saved: each row joins a path with the names an
 * entity holds, its defaults and the template of what is sent. The templates come first because
 * several serve twice, in the row of their own entity and in the document that saves a whole
 * network. Some rows add functions: formatSouthbound trims what goes out, follow rereads what was
 * saved, outdate resets what was loaded before, and family lists what is deleted along with a
 * network. The removal of profiles in takeAlong belongs to that family, whose own delete leaves
 * them in the tree.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import type { NetworkDocument, Tenant } from '../tree/tenant-tree';
import type { Plain } from '../tree/tree-types';
import { type DefaultsOf, inDatastore, type TemplateOf } from './entity-model';
import type { EntityRows } from './entity-records';
import { formatRadiusConnector, formatWlanService } from './format-southbound';
import { followNetwork } from './network-document';
import { familyOfLteNetwork, familyOfNetwork, removeProfiles } from './network-family';

/**
 * Paths nest, so one may hold {name} twice: in the path of a wlan-service the first stands for the
 * tenant and the second for the network. The paths of a traffic policy and a webpage package end
 * in a fixed segment, so their second {name} is that of the network or portal around them.
 */
const TENANT = 'tenants/tenant/{name}';
const SERVICES = `${TENANT}/services`;
/**
 * Guest portals and DPSK services live here. The paths of connectors end in the same segment but
 * lie under tenant-supplied-services, so the two constants can't stand in for each other.
 */
const AUXILIARY_SERVICES = `${SERVICES}/auxiliary-access-services`;
const CONNECTORS = `${TENANT}/tenant-supplied-services/auxiliary-access-services`;

/**
 * Serves both ends of a rule, destination and source. A name added here is sent for both, and
 * emptyEndPoint is the place for its default.
 */
const endPoint = [
  'ip',
  'subnetNetworkAddress',
  'subnetMask',
  'port',
  'minPort',
  'maxPort',
] as const satisfies TemplateOf<Plain<Wire.TrafficEndPoint>>;
/**
 * Ports start as empty strings like the rest, so code that reads a new rule can't count on
 * numbers.
 */
const emptyEndPoint = {
  ip: '',
  subnetNetworkAddress: '',
  subnetMask: '',
  port: '',
  minPort: '',
  maxPort: '',
} satisfies DefaultsOf<Plain<Wire.TrafficEndPoint>>;
/**
 * In a template a string names a member that is sent, and an object opens a member to name its
 * parts. Double brackets stand for a list: rules holds many records, while destination is a single
 * one. This template is used for a policy sent by itself and inside advancedCustomization of
 * wlanService, so a change here affects both.
 */
const trafficPolicy = [
  'name',
  'defaultAccess',
  'enabled',
  {
    rules: [['id', 'priority', 'description', 'protocol', 'access', { destination: endPoint, source: endPoint }]],
  },
] as const satisfies TemplateOf<Plain<Wire.UserTrafficPolicy>>;
/**
 * Names more than the row of the portal holds: type, hostDomain, durationChoice and
 * webpagePackage, among others, are in neither its attributes nor its storedAttributes. An edit
 * copy may be given them to be sent, but a new portal doesn't take them over from another.
 */
const guestAccessPortalService = [
  'name',
  'uiName',
  'description',
  'sponsoredGuestAccessEnabled',
  'selfServiceEnabled',
  'identityProviderRef',
  'type',
  'maxDevicesPerUser',
  'credentialDuration',
  'enableSmsLogin',
  'externalIdentityProvider',
  'passwordDeliveryMethodChoice',
  'reauthorizationDelayTillMidnight',
  'reauthorizationDelay',
  'hostDomain',
  'durationChoice',
  {
    webpagePackage: [
      'languageCode',
      'advertPic',
      'backgroundImage',
      'logo',
      'title',
      'tagLine',
      'welcomeMessage',
      {
        topImage: [['name', 'image', 'description']],
        termsAndConditions: ['content'],
        reauthorizationPage: ['title', 'reauthorizationText'],
      },
    ],
  },
] as const satisfies TemplateOf<Plain<Wire.GuestAccessPortalService>>;
/**
 * The accessServiceRef ties a profile to its network: deleting a network finds its profiles by it.
 * The two members that the row lists as storedAttributes, accessServiceToLocalNetworkingConnector
 * and dnsOverrideServiceRef, are held by an edit copy but not taken over by a new profile.
 */
const accessNetworkProfile = [
  'name',
  'displayName',
  'accessServiceRef',
  'onboardingWlanBindingRef',
  'connectorToSubscriberPortalRef',
  'accessServiceToLocalNetworkingConnector',
  {
    auxiliaryAccessService: [
      'auxiliaryAccessServiceRef',
      'auxiliaryAccountingServiceRef',
      'guestAccessPortalServiceRef',
      'scheduleServiceRef',
      'dpskWlanServiceRef',
    ],
  },
  'dnsOverrideServiceRef',
] as const satisfies TemplateOf<Plain<Wire.AccessNetworkProfile>>;
/**
 * Applies to a network inside the whole document only. The row _wlanModel has no template, so a
 * network sent by itself travels with everything it has, after formatWlanService has left out an
 * empty cpReauthenticationInterval or startPage.
 */
const wlanService = [
  'name',
  'displayName',
  'description',
  'ssid',
  'enabled',
  'wlanType',
  'wlanSecurity',
  'vlanId',
  'dot11uAccessNetworkType',
  {
    basicNetworkCustomization: ['dataplaneType'],
    advancedCustomization: [
      { userTrafficPolicy: trafficPolicy },
      'userUplinkRateLimiting',
      'hideSsid',
      'userDownlinkRateLimiting',
      'totalUplinkRateLimiting',
      'totalDownlinkRateLimiting',
      'maxClientsOnWlanPerRadio',
      'enableBandBalancing',
      'clientIsolation',
      'forceMobileDeviceDhcp',
      'clientLoadBalancingEnable',
      {
        radioCustomization: ['rfBandUsage', 'phyTypeConstraint', 'bssMinimumPhyRate', 'managementFrameMinimumPhyRate'],
      },
    ],
  },
  'pskPassphrase',
  'pskPassphraseClear',
  'wepKey104',
  'enableMacAddressAuthentication',
  {
    captivePortal: [
      { walledGardenWhitelist: ['domain'] },
      'sessionTimeout',
      'gracePeriod',
      'cpReauthenticationInterval',
      'startPage',
      'externalPortal',
      'externalPortalNbiPassword',
    ],
  },
  'bypassCPUsingMacAddressAuthentication',
  'wisprAaa',
  'bypassCna',
] as const satisfies TemplateOf<Plain<Wire.WlanService>>;
/**
 * Used three times: for what the row holds, for what it sends and for the service inside the whole
 * document. A name added here takes effect in all three.
 */
const dpskWlanService = ['name', 'passphraseLength', 'passphraseFormat', 'passphraseExpiration'] as const;
/**
 * The connector bears the name of its network, which is how the deletion of a network finds it.
 */
const connectorToSubscriberPortal = ['description', 'displayName', 'name', 'url'] as const;
/**
 * Both the attributes and the template of the row, so whatever is sent of an LTE network is also
 * what a new one takes over.
 */
const lteService = [
  'name',
  'displayName',
  'description',
  'plmnid',
  'tac',
  'mmeIpAddress',
  'groupId',
  'secGwIpAddress',
  'enableLteTunnel',
  'phyCellIdMin',
  'phyCellIdMax',
] as const;

/**
 * The default for both servers. Left as it is, the second one is not sent, since
 * formatRadiusConnector wants port, ipAddress and sharedSecret all filled in: with a port and an
 * address but the secret still '', it is left out too. The first server has no such check.
 */
const emptyServer = { ipAddress: '', port: '', sharedSecret: '' } satisfies DefaultsOf<Plain<Wire.RadiusServer>>;
/**
 * Shared by the connectors for authentication and for accounting, which differ in their path
 * alone. It is spread after inDatastore, so a key set here wins over the same key from there.
 */
const radiusConnector = {
  forcePUT: true,
  mayBeThere: true,
  attributes: ['name', 'description', 'serverInfo', 'secondaryServerInfo'],
  defaultValues: { serverInfo: emptyServer, secondaryServerInfo: emptyServer },
  ncsAttributes: ['name', 'description', 'serverInfo', 'secondaryServerInfo'],
  formatSouthbound: formatRadiusConnector,
  outdate: outdateSecrets,
} as const;

/**
 * The five lists named here are the ones that followNetwork rereads after a save. A list added
 * here needs an entry there too, or the tree would keep its old entities until the next load. The
 * member venues is named as a plain string, so its parts are not picked one by one.
 */
const networkDocument = [
  'venues',
  {
    networkProfiles: [{ accessNetworkProfile: [accessNetworkProfile] }],
    services: [
      {
        wlanService: [wlanService],
        auxiliaryAccessServices: [
          { guestAccessPortalService: [guestAccessPortalService], dpskWlanService: [dpskWlanService] },
        ],
      },
    ],
    tenantSuppliedServices: [
      { auxiliaryAccessServices: [{ connectorToSubscriberPortal: [connectorToSubscriberPortal] }] },
    ],
  },
] as const satisfies TemplateOf<NetworkDocument>;

/** Networks, the services they are made of, and the document that saves a whole network at once. */
export const networkModels = {
  _tenantModel: {
    ...inDatastore(TENANT),
    attributes: ['name', 'networkProfiles', 'services'],
    ncsAttributes: networkDocument,
    follow: followNetwork,
    outdate: outdatePortalPictures,
  },
  _wlanModel: {
    ...inDatastore(`${SERVICES}/wlan-service/{name}`),
    forcePUT: true,
    attributes: [
      'name',
      'displayName',
      'description',
      'ssid',
      'enabled',
      'wlanType',
      'wlanSecurity',
      'guestCaptivePortal',
      'dot11uAccessNetworkType',
      'basicNetworkCustomization',
      'advancedCustomization',
      'pskPassphrase',
      'wepKey104',
      'enableMacAddressAuthentication',
      'bypassCPUsingMacAddressAuthentication',
      'captivePortal',
      'vlanId',
      'wisprAaa',
    ],
    defaultValues: {
      advancedCustomization: {
        clientIsolation: 0,
        enableBandBalancing: true,
        maxClientsOnWlanPerRadio: 100,
        userUplinkRateLimiting: '0.00mbps',
        userDownlinkRateLimiting: '0.00mbps',
        totalUplinkRateLimiting: 0,
        totalDownlinkRateLimiting: 0,
        clientLoadBalancingEnable: true,
        radioCustomization: {
          rfBandUsage: 'both',
          phyTypeConstraint: 'OFDM',
          bssMinimumPhyRate: 'default',
          managementFrameMinimumPhyRate: '6',
        },
        userTrafficPolicy: {},
      },
      captivePortal: {
        sessionTimeout: '1440',
        gracePeriod: '60',
        cpReauthenticationInterval: '240',
        walledGardenWhitelist: {},
        externalPortal: '',
        externalPortalNbiPassword: '',
      },
      enabled: true,
      enableMacAddressAuthentication: false,
      bypassCPUsingMacAddressAuthentication: true,
    },
    formatSouthbound: formatWlanService,
    family: familyOfNetwork,
    takeAlong: removeProfiles,
  },
  _trafficPolicyModel: {
    ...inDatastore(`${SERVICES}/wlan-service/{name}/advanced-customization/user-traffic-policy`),
    forcePUT: true,
    attributes: ['name', 'defaultAccess', 'enabled', 'rules'],
    defaultValues: {
      defaultAccess: 'ALLOW',
      enabled: true,
      rules: [
        {
          id: '',
          priority: '',
          description: '',
          protocol: '',
          access: '',
          destination: emptyEndPoint,
          source: emptyEndPoint,
        },
      ],
    },
    ncsAttributes: trafficPolicy,
    patchAttributes: ['name'],
    isKeptAsSent: true,
  },
  _lteModel: {
    ...inDatastore(`${SERVICES}/lte-service/{name}`),
    forcePUT: true,
    hasPlainDelete: true,
    mayBeThere: true,
    attributes: lteService,
    ncsAttributes: lteService,
    family: familyOfLteNetwork,
  },
  _accessNetworkProfileModel: {
    ...inDatastore(`${TENANT}/network-profiles/access-network-profile/{name}`),
    forcePUT: true,
    attributes: [
      'displayName',
      'name',
      'accessServiceRef',
      'onboardingWlanBindingRef',
      'connectorToSubscriberPortalRef',
      'auxiliaryAccessService',
    ],
    storedAttributes: ['accessServiceToLocalNetworkingConnector', 'dnsOverrideServiceRef'],
    ncsAttributes: accessNetworkProfile,
  },
  _lteNetworkProfileModel: {
    path: `${TENANT}/network-profiles/lte-network-profile/{name}`,
    mayBeThere: true,
    attributes: ['displayName', 'name', 'lteServiceRef'],
  },
  accessServiceToLocalNetworkingConnectorModel: {
    ...inDatastore(
      `${SERVICES}/access-service-to-local-networking-connectors/wlan-service-to-local-networking-connector/{name}`,
    ),
    attributes: ['name', 'accessVlanId', 'description'],
    ncsAttributes: ['name', 'description'],
  },
  _connectorToAuthServiceModel: {
    ...inDatastore(`${CONNECTORS}/connector-to-authentication-service/{name}`),
    ...radiusConnector,
  },
  _connectorToAccountingServiceModel: {
    ...inDatastore(`${CONNECTORS}/connector-to-accounting-service/{name}`),
    ...radiusConnector,
  },
  _connectorToSubscriberPortalModel: {
    ...inDatastore(`${CONNECTORS}/connector-to-subscriber-portal/{name}`),
    attributes: ['name', 'description', 'displayName', 'url'],
    ncsAttributes: connectorToSubscriberPortal,
  },
  _guestAccessServiceModel: {
    ...inDatastore(`${AUXILIARY_SERVICES}/guest-access-portal-service/{name}`),
    forcePUT: true,
    attributes: [
      'name',
      'uiName',
      'selfServiceEnabled',
      'identityProviderRef',
      'description',
      'sponsoredGuestAccessEnabled',
      'maxDevicesPerUser',
      'credentialDuration',
      'reauthorizationDelay',
    ],
    storedAttributes: ['passwordDeliveryMethodChoice', 'reauthorizationDelayTillMidnight'],
    defaultValues: {
      selfServiceEnabled: false,
      maxDevicesPerUser: 1,
      reauthorizationDelay: 0,
      sponsoredGuestAccessEnabled: true,
    },
    ncsAttributes: guestAccessPortalService,
    outdate: outdatePortalPictures,
  },
  _webpagePackage: {
    path: `${AUXILIARY_SERVICES}/guest-access-portal-service/{name}/webpage-package`,
    attributes: [
      'tagLine',
      'welcomeMessage',
      'termsAndConditions',
      'languageCode',
      'reauthorizationPage',
      'title',
      'advertPic',
    ],
    defaultValues: { termsAndConditions: { content: '' } },
    outdate: outdatePortalPictures,
  },
  _dpskWlanServiceModel: {
    ...inDatastore(`${AUXILIARY_SERVICES}/dpsk-wlan-service/{name}`),
    forcePUT: true,
    attributes: dpskWlanService,
    ncsAttributes: dpskWlanService,
  },
  _recoveryServiceModel: {
    ...inDatastore(`${SERVICES}/recovery-service`),
    attributes: [],
    ncsAttributes: ['recoveryWlanPsk'],
  },
} satisfies Partial<EntityRows>;

/** A connector that is fetched anew has its secrets masked again: whoever compares them next has to ask for them. */
function outdateSecrets({ tenantSuppliedServices }: Tenant): void {
  // Both lists are reset whichever kind of connector has changed, because the two rows share this
  // function. A list without a _status is passed over.
  tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService._status?.reset();
  tenantSuppliedServices.auxiliaryAccessServices.connectorToAccountingService._status?.reset();
}

/** A portal that is read anew lacks the addresses of its pictures, which any network may ask for. */
function outdatePortalPictures({ services }: Tenant): void {
  // Runs after changes to a portal, to its webpage package or to a whole network, as the three
  // rows share it.
  for (const network of services.wlanService) {
    network._status?.reset();
    // The pictures have a state of their own beside that of the network, so resetting one doesn't
    // reset the other. Only _status may be absent here: networkImg itself has to exist on every
    // network.
    network.networkImg._status?.reset();
  }
}
