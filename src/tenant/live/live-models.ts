import { GeneralConstants } from '../general-constants';
import type { Tenant } from '../tree/tenant-tree';
import { enrichClientData } from './client-data';
import type { CustomOperModel, LiveModel, OperContainerModel, OperListModel } from './live-model';
import {
  completeApStates,
  completeVenueStatus,
  statesOf,
  writeApModels,
  writeApStates,
  writeClientTotals,
  writeFloorplanAddresses,
  writeLogos,
  writePassphrases,
  writeRecoveryPassphrase,
  writeSharedSecrets,
  writeTopImages,
  writeVenueStates,
} from './write-answers';

const TENANT = 'tenants/tenant/{name}';
const VENUE = `${TENANT}/venues/venue/{name}`;
const AP = `${VENUE}/aps/ap/{serialNumber}`;

const COUNTS = ['UI1xxx', 'UI2xxx', 'UI3xxx', 'UI4xxx'];
const DETAILS =
  'details(mac-address;model;ip-address-internal;outdoor-model;up-time;last-seen-timestamp;fw-version;num-clients;mesh-role)';

/** Only a tenant without venues may be answered without their list. */
const listsVenues = ({ venue }: { venue?: unknown }, { venues }: Tenant) => Boolean(venue) || venues.venue.length === 0;
const bringsList = (answer: object) => Object.values(answer).some(Array.isArray);

const clientList = {
  type: 'list',
  key: 'macAddress',
  keypathDelimiter: 'client-data{',
  enrichmentFunction: enrichClientData,
} as const satisfies Partial<OperListModel>;

const dynamicDetail = {
  type: 'container',
  keypathDelimiter: 'get-dynamic-detail/',
  attributes: [
    'apMacAddress',
    'bssid',
    'rfChannel',
    'ssid',
    'vlan',
    'txBytes',
    'txPackets',
    'rxBytes',
    'rxPackets',
    'framesDropped',
    'snr',
    'rssi',
    'nfe',
    'cste',
  ],
} as const satisfies Partial<OperContainerModel>;

const apStatesRefresh = {
  type: 'custom',
  path: `${TENANT}?select=venues/venue(name;client-count/total-count;aps/ap(serial-number;states/status-code;states/${DETAILS}))`,
  isAnswered: ({ venues = {} }: { venues?: object }, tenant) => listsVenues(venues, tenant),
  write: writeApStates,
  alsoRefreshed: statesOf,
} as const satisfies Partial<CustomOperModel>;

const sharedSecrets = {
  type: 'custom',
  isCollection: true,
  isAnswered: bringsList,
  write: writeSharedSecrets,
} as const satisfies Partial<CustomOperModel>;

const CONNECTORS = `${TENANT}/tenant-supplied-services/auxiliary-access-services`;
const SECRETS = '?select=server-info/shared-secret-clear(name);secondary-server-info/shared-secret-clear(name)';

/** One row for each node that can be refreshed. */
export const liveModels = {
  sharedSecretClearModel: {
    ...sharedSecrets,
    place: 'tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService',
    path: `${CONNECTORS}/connector-to-authentication-service${SECRETS}`,
  },
  sharedSecretAccClearModel: {
    ...sharedSecrets,
    place: 'tenantSuppliedServices.auxiliaryAccessServices.connectorToAccountingService',
    path: `${CONNECTORS}/connector-to-accounting-service${SECRETS}`,
  },
  delegatedToCustomerSupportModel: {
    type: 'container',
    place: 'accountAdministration.delegatedToCustomerSupport',
    path: `${TENANT}/account-administration/delegated-to-customer-support`,
    attributes: ['delegatedToCustomerSupport'],
  },
  recoveryWlanClearModel: {
    type: 'custom',
    place: 'services.recoveryService.recoveryWlanPskClear',
    path: `${TENANT}/services/recovery-service/recovery-wlan-psk-clear`,
    isMade: true,
    onlyWith: 'recoveryWlanPsk',
    isCollection: true,
    // Else what is stored would be taken for the clear text.
    isAnswered: (answer: { 'recovery-wlan-psk-clear'?: string }) => Boolean(answer['recovery-wlan-psk-clear']),
    write: writeRecoveryPassphrase,
  },
  allVenuesStatesModel: {
    type: 'custom',
    place: 'venues.venue',
    path: `${TENANT}/venues?select=venues/venue/name;venues/venue/state(status;UI-1xxx;UI-2xxx;UI-3xxx;UI-4xxx)`,
    levelsUp: 1,
    isAnswered: listsVenues,
    write: writeVenueStates,
  },
  venueStatesModel: {
    type: 'container',
    place: 'venues.venue.*.status',
    path: `${TENANT}/venues/venue/{id}/state`,
    attributes: ['status', ...COUNTS, 'wlanCount'],
    enrichFun: completeVenueStatus,
  },
  floorplansModel: {
    type: 'custom',
    place: 'venues.venue.*.floorplans',
    path: `file-manager/${VENUE}/floorplans?select=floorplan(*)`,
    write: writeFloorplanAddresses,
  },
  apStatesModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.states',
    path: `${AP}?select=serial-number;states(status-code;radios/radio(mode;rf-band;rf-channel;rf-bandwidth;transmitter-power);${DETAILS})`,
    levelsUp: 1,
    keypathDelimiter: '/states/',
    ignoreErrorStatuses: GeneralConstants.ignoreErrors.all,
    enrichFun: completeApStates,
  },

  networkLogoModel: {
    type: 'custom',
    place: 'services.wlanService.*',
    path: `file-manager/${TENANT}/services/auxiliary-access-services?select=logo`,
    levelsUp: 1,
    write: writeLogos,
  },
  networkTopImageModel: {
    type: 'custom',
    place: 'services.wlanService.*.networkImg',
    path: `file-manager/${TENANT}/services/auxiliary-access-services?select=top-images`,
    levelsUp: 2,
    isMade: true,
    write: writeTopImages,
  },
  pskPassphraseClearModel: {
    type: 'custom',
    place: 'services.wlanService.*.pskPassphraseClear',
    path: `${TENANT}/services/wlan-service/?select=psk-passphrase-clear(name)`,
    levelsUp: 1,
    isMade: true,
    onlyWith: 'pskPassphrase',
    isCollection: true,
    isAnswered: bringsList,
    write: writePassphrases,
  },

  // No screen uses what follows yet.

  tenantCountersModel: {
    type: 'container',
    place: 'statistics.counters',
    path: `${TENANT}/statistics/counters`,
    keypathDelimiter: '/statistics/counters/',
    attributes: ['tenants', 'accessPoints', 'connectedAccessPoints', 'connectedClients', 'alarms'],
  },
  tenantClientsModel: {
    type: 'container',
    place: 'clientCount',
    path: `${TENANT}/client-count`,
    keypathDelimiter: '/clients/',
    attributes: ['totalCount'],
    ignoreErrorStatuses: GeneralConstants.ignoreErrors.all,
  },
  tenantClientListModel: { ...clientList, place: 'clients.clientData', path: `${TENANT}/clients/client-data` },
  tenantGuestsModel: {
    type: 'container',
    place: 'guests',
    path: `${TENANT}/guests`,
    attributes: ['totalCount'],
  },
  tenantGuestListModel: {
    type: 'list',
    place: 'guests.guestsData',
    path: `${TENANT}/guests/guest-data`,
    key: 'id',
  },
  authenticationServicesModel: {
    type: 'container',
    place: 'authenticationServices',
    path: `${TENANT}/authentication-services`,
    attributes: ['totalCount'],
  },
  authenticationServiceListModel: {
    type: 'list',
    place: 'authenticationServices.servicesData',
    path: `${TENANT}/authentication-services/services-data`,
    key: 'name',
  },
  defaultApModels: {
    type: 'custom',
    place: 'apModelsDefaults',
    path: `${TENANT}/ap-models-defaults?select=ap-models-link(*)`,
    isMade: true,
    write: writeApModels,
  },
  apStatusModel: {
    type: 'container',
    place: 'apStatus',
    path: `${TENANT}/ap-status`,
    attributes: COUNTS,
  },
  apStatesRefreshModel: { ...apStatesRefresh, place: 'aps.ap', levelsUp: 2 },
  venueApStatesRefreshModel: { ...apStatesRefresh, place: 'venues.venue.*.aps.ap', levelsUp: 5 },
  venuesClientsTotalCount: {
    type: 'custom',
    place: 'venues',
    path: `${TENANT}/venues?select=venues/venue/name;venues/venue/client-count/total-count`,
    isAnswered: listsVenues,
    write: writeClientTotals,
  },

  venueClientsModel: {
    type: 'container',
    place: 'venues.venue.*.clients',
    path: `${VENUE}/clients`,
    keypathDelimiter: '/clients/',
    attributes: ['clients'],
    ignoreErrorStatuses: GeneralConstants.ignoreErrors.all,
  },
  venueClientListModel: {
    ...clientList,
    place: 'venues.venue.*.clients.clientData',
    path: `${VENUE}/clients/client-data`,
  },
  venueRegulatoryChannelsModel: {
    type: 'container',
    place: 'venues.venue.*.apRadioCustomization',
    path: `${VENUE}/ap-radio-customization`,
  },

  apClientsModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.clients',
    path: `${AP}/clients`,
    keypathDelimiter: '/clients/',
    attributes: ['totalCount'],
    ignoreErrorStatuses: GeneralConstants.ignoreErrors.all,
  },
  apClientListModel: {
    ...clientList,
    place: 'venues.venue.*.aps.ap.*.clients.clientData',
    path: `${AP}/clients/client-data`,
  },
  apLogModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.states.logRequestDownload',
    path: `${AP}/states/log-request`,
    keypathDelimiter: '/states/',
    attributes: ['status', 'startTime', 'endTime', 'logUrl', 'errorDescription'],
  },
  apWlanStatusModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.wlanStatus',
    path: `${AP}/wlan-status`,
    keypathDelimiter: '/wlan-status/',
    attributes: ['totalCount'],
  },
  apWlanStatusListModel: {
    type: 'list',
    place: 'venues.venue.*.aps.ap.*.wlanStatus.wlans',
    path: `${AP}/wlan-status/wlans`,
    key: 'bssid',
    keypathDelimiter: 'wlans{',
  },
  apsInstallationPicModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.installationPicture',
    path: `file-manager/${AP}/installation-picture`,
    attributes: ['name', 'uri'],
  },
  apRegulatoryChannelsModel: {
    type: 'container',
    place: 'venues.venue.*.aps.ap.*.apRadioCustomization',
    path: `${AP}/ap-radio-customization`,
  },

  tenantClientGetDynamicDetailModel: {
    ...dynamicDetail,
    place: 'clients.clientData.*.getDynamicDetail',
    path: `${TENANT}/clients/client-data/{macAddress}/get-dynamic-detail`,
  },
  venueClientGetDynamicDetailModel: {
    ...dynamicDetail,
    place: 'venues.venue.*.clients.clientData.*.getDynamicDetail',
    path: `${VENUE}/clients/client-data/{macAddress}/get-dynamic-detail`,
  },
  apClientGetDynamicDetailModel: {
    ...dynamicDetail,
    place: 'venues.venue.*.aps.ap.*.clients.clientData.*.getDynamicDetail',
    path: `${AP}/clients/client-data/{macAddress}/get-dynamic-detail`,
  },
} satisfies Record<string, LiveModel>;
