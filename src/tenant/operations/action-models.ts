import { GeneralConstants } from '../general-constants';
import type { ActionModel } from './action-model';
import {
  enrichApData,
  enrichConnectedClients,
  enrichDpskData,
  enrichHistoricalClient,
  enrichMeshData,
} from './enrich-answers';
import type { OperationsByPlace } from './operations-by-place';

const TENANT = 'tenants/tenant/{name}';
const VENUE = `${TENANT}/venues/venue/{name}`;
const AP = `${VENUE}/aps/ap/{serialNumber}`;
const PORTAL_PAGE = `${TENANT}/services/auxiliary-access-services/guest-access-portal-service/{name}/webpage-package`;
const REPORTS = `${TENANT}/reports/analytics`;

const CLIENT_PAGE = [
  'page',
  'recordsPerPage',
  'criteriaValue',
  'sortDirection',
  'sortParameter',
  'filterParameter',
  'filterValue',
];

/** Where there is nothing to list, the list may be missing, but the number says so. */
const lists = (list: string, total: string) => (answer: Record<string, unknown>) =>
  Boolean(answer[list]) || String(answer[total]) === '0';
const listsAps = lists('apMetadata', 'totalCount');
const listsClients = lists('clientData', 'totalCount');
const listsEvents = lists('event', 'numberOfEvents');

const clientPage = {
  isAnswered: listsClients,
  resultLists: { clientData: '' },
  enrichmentFunction: enrichConnectedClients,
} as const;
const meshAps = { isAnswered: listsAps, resultLists: { apMetadata: '' }, enrichmentFunction: enrichMeshData } as const;

/** Questions whose failures nobody is told of: the screen that asked shows them. */
const query = { isQuery: true, ignoreErrorStatuses: GeneralConstants.ignoreErrors.all } as const;
const report = { isQuery: true, isNcsREST: false } as const;
const quietReport = { ...query, ...report } as const;

/** Says for each user what became of them. */
const users = {
  isNcsREST: false,
  isAnswered: (answer: unknown) => Array.isArray(answer) && answer.length > 0,
} as const;

type ActionModels = {
  readonly [Place in keyof OperationsByPlace]: Readonly<Record<keyof OperationsByPlace[Place], ActionModel>>;
};

/** The remote operations, by the place of the nodes that carry them and by the names under which they are called. */
export const actionModels: ActionModels = {
  '': {
    feedbackAction: {
      path: `${TENANT}/send-feedback`,
      isNcsREST: false,
      actionParameters: ['visitedPage', 'feedbackText'],
      isAnswered: (answer: Record<string, unknown>) => String(answer['action result']).includes('OK'),
    },
    // No screen uses what follows yet.
    getClientByAddress: { path: `${TENANT}/_operations/get-client`, isQuery: true },
    getTenantClientsInfo: {
      ...query,
      ...clientPage,
      path: `${TENANT}/_operations/get-clients-info`,
      actionParameters: CLIENT_PAGE,
    },
    findAccountUsers: {
      path: `${TENANT}/find-account-users`,
      isQuery: true,
      isNcsREST: false,
      actionParameters: ['accountId'],
      resultLists: { account: 'email' },
    },
    searchDelegatedOrganization: {
      path: `${TENANT}/search-delegated-organization`,
      isQuery: true,
      isNcsREST: false,
      actionParameters: ['username'],
    },
  },

  alarm: {
    alarmList: {
      ...query,
      path: `${TENANT}/alarm/_operations/alarm-list`,
      actionParameters: ['venue', 'ap'],
      resultLists: { alarm: 'alarmId', 'alarm/statusChange': '', 'alarm/alarmHandling': '' },
      isAnswered: lists('alarm', 'numberOfAlarms'),
    },
    tenantAlarmClearAction: {
      path: `${TENANT}/alarm/_operations/force-clear-alarm`,
      actionParameters: ['alarmId'],
    },
    // No screen uses what follows yet.
    alarmHandling: {
      path: `${TENANT}/alarm/_operations/alarm-handling`,
      actionParameters: ['venue', 'ap', 'alarmId', 'state', 'annotation'],
    },
  },

  accountAdministration: {
    inviteSupport: { path: `${TENANT}/account-administration/_operations/invite-support` },
    revokeSupport: { path: `${TENANT}/account-administration/_operations/revoke-support` },
  },

  aps: {
    getApList: {
      ...query,
      path: `${TENANT}/aps/_operations/get-aps-info2`,
      isAnswered: listsAps,
      resultLists: { apMetadata: '', 'apMetadata/radios/radio': '' },
      enrichmentFunction: enrichApData,
    },
    // No screen uses what follows yet.
    getRootAps: { ...query, ...meshAps, path: `${TENANT}/aps/_operations/get-rap-aps` },
    getMeshAps: { ...query, ...meshAps, path: `${TENANT}/aps/_operations/get-map-emap-aps` },
  },

  clients: {
    getClientsInfo: {
      ...query,
      ...clientPage,
      path: `${TENANT}/clients/_operations/get-clients-info2`,
      actionParameters: [...CLIENT_PAGE, 'criteria', 'specialFilters'],
    },
    clientsDisconnect: {
      path: `${TENANT}/clients/_operations/clients-disconnect`,
      actionParameters: ['clientList'],
    },
  },

  endUser: {
    createGuestPass: { ...users, path: `${TENANT}/end-user/create` },
    // No screen uses what follows yet.
    getGuests: { ...query, path: `${TENANT}/end-user/read`, isNcsREST: false, isAnswered: Array.isArray },
    deleteGuests: { path: `${TENANT}/end-user/delete`, isNcsREST: false },
    updateGuests: { path: `${TENANT}/end-user/update`, isNcsREST: false },
    regenerateGuestPassword: { path: `${TENANT}/end-user/regenerate`, isNcsREST: false },
  },

  dpskUser: {
    createDpskUser: { ...users, path: `${TENANT}/end-user/dpsk-create` },
    // No screen uses what follows yet.
    getDpsks: {
      ...query,
      path: `${TENANT}/end-user/dpsk-query`,
      isNcsREST: false,
      isAnswered: Array.isArray,
      enrichmentFunction: enrichDpskData,
    },
    deleteDpsks: { path: `${TENANT}/end-user/dpsk-delete`, isNcsREST: false },
  },

  'reports.logging': {
    eventReportQuery: {
      ...query,
      path: `${TENANT}/reports/logging/_operations/event-report-query`,
      isAnswered: listsEvents,
      actionParameters: [
        'venues',
        'aps',
        'ssids',
        'ues',
        'sortColumn',
        'sortOrder',
        'page',
        'recordsPerPage',
        'detailLevel',
        'eventSourceType',
        'severities',
        'startTime',
        'endTime',
        'freeText',
      ],
      resultLists: { event: 'time' },
    },
    getHistoricalClientsInfo: {
      ...query,
      path: `${TENANT}/reports/logging/_operations/client-historical-query`,
      isAnswered: listsClients,
      actionParameters: [...CLIENT_PAGE, 'criteria', 'specialFilters'],
      resultLists: { clientData: '' },
      enrichmentFunction: enrichHistoricalClient,
    },
  },

  'reports.analytics': {
    apTraffic: {
      ...quietReport,
      path: `${REPORTS}/ap-traffic`,
      // The totals alone may have been asked for.
      isAnswered: (answer: Record<string, unknown>) => Boolean(answer['header']) || listsEvents(answer),
      resultLists: { event: 'time' },
    },
    sessionInventory: {
      ...quietReport,
      path: `${REPORTS}/session-inventory`,
      isAnswered: listsEvents,
      resultLists: { event: '' },
    },
    // No screen uses what follows yet.
    numberOfUniqueClients: {
      ...quietReport,
      path: `${REPORTS}/number-of-unique-clients`,
      resultLists: { event: 'time' },
    },
    topDeviceManufacturers: {
      ...quietReport,
      path: `${REPORTS}/top-device-manufacturers`,
      resultLists: { 'manufacturers/event': '', 'perTimeManufacturers/event': 'time' },
    },
    topDeviceOs: {
      ...quietReport,
      path: `${REPORTS}/top-device-os`,
      resultLists: { 'osList/event': '', 'perTimeOs/event': 'time' },
    },
    firstExperienseOfNewClients: {
      ...report,
      path: `${REPORTS}/first-experiense-of-new-clients`,
      resultLists: { event: 'time' },
    },
    numberOfSessions: { ...quietReport, path: `${REPORTS}/number-of-sessions`, resultLists: { event: '' } },
    sessionBytesTransferred: { ...report, path: `${REPORTS}/session-bytes-transferred`, resultLists: { event: '' } },
    sessionDuration: { ...quietReport, path: `${REPORTS}/session-duration`, resultLists: { event: '' } },
    topClients: { ...quietReport, path: `${REPORTS}/top-clients`, resultLists: { event: '' } },
    throughputEstimateOfClients: {
      ...report,
      path: `${REPORTS}/throughput-estimate-of-clients`,
      resultLists: { event: '' },
    },
    topApReboot: { ...quietReport, path: `${REPORTS}/top-ap-reboot`, resultLists: { event: 'time', rangeSummary: '' } },
    topApTopologyChange: {
      ...report,
      path: `${REPORTS}/top-ap-topology-change`,
      resultLists: { event: 'time', rangeSummary: '' },
    },
    avc: {
      ...quietReport,
      path: `${REPORTS}/avc`,
      resultLists: {
        'topApplicationsByTraffic/event': '',
        'topApplicationsByClients/event': '',
        'top10ApplicationsByTraffic/totalTraffic/event': '',
        'top10ApplicationsByTraffic/perTimeTraffic/event': 'time',
        'top10ApplicationsByClients/totalClients/event': '',
        'top10ApplicationsByClients/perTimeClient/event': 'time',
      },
    },
    historicalStats: { ...quietReport, path: `${REPORTS}/client-stats` },
    clientsTrafficTrend: {
      ...quietReport,
      path: `${REPORTS}/clients-traffic-trend`,
      resultLists: { 'trafficByUsage/event': '', 'trafficByRadio/event': '' },
    },
  },

  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.logo': {
    upload: { path: `file-manager/${PORTAL_PAGE}/logo/upload`, isNcsREST: false, actionParameters: ['logo'] },
    delete: { path: `file-manager/${PORTAL_PAGE}/logo/delete`, isNcsREST: false },
  },
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage': {
    upload: { path: `file-manager/${PORTAL_PAGE}/top-image/upload`, isNcsREST: false, actionParameters: ['topImage'] },
  },
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage.*': {
    delete: { path: `file-manager/${PORTAL_PAGE}/top-image/{name}/delete`, isNcsREST: false },
  },
  'venues.venue.*.floorplans.floorplan.*.image': {
    upload: {
      path: `file-manager/${VENUE}/floorplans/floorplan/{name}/image/upload`,
      isNcsREST: false,
      actionParameters: ['image', 'name'],
    },
  },

  'venues.venue.*.aps.ap.*': {
    reboot: { path: `${AP}/tools/reboot` },
    // No screen uses what follows yet.
    testConnection: { path: `${AP}/_operations/test-connection` },
    downloadLog: { path: `${AP}/tools/download-log` },
    factoryReset: { path: `${AP}/tools/factory-reset` },
    softDelete: { path: `${AP}/_operations/soft-delete` },
    undelete: { path: `${AP}/_operations/undelete` },
    getApClientsInfo: {
      ...query,
      ...clientPage,
      path: `${AP}/_operations/get-clients-info`,
      actionParameters: ['page', 'recordsPerPage', 'criteriaValue', 'sortDirection', 'sortParameter'],
    },
  },

  // No screen uses what follows yet.

  adminManagementActions: {
    requestDelegatedOrganization: {
      path: `${TENANT}/admin-management-actions/_operations/request-delegated-organization`,
    },
  },

  apGroups: {
    getApGroupStatus: {
      ...query,
      path: `${TENANT}/aps/_operations/get-aps-status-by-ap-group`,
      resultLists: { venue: '' },
      isAnswered: ({ venue }: { venue?: unknown }, { apGroups }) => Boolean(venue) || apGroups.apGroup.length === 0,
    },
  },

  'venues.venue.*': {
    softDelete: { path: `${VENUE}/_operations/soft-delete` },
    undelete: { path: `${VENUE}/_operations/undelete` },
    getVenueClientsInfo: {
      ...query,
      ...clientPage,
      path: `${VENUE}/_operations/get-clients-info`,
      actionParameters: [...CLIENT_PAGE, 'criteria'],
    },
  },
  'venues.venue.*.aps.ap.*.installationPicture': {
    upload: { path: `file-manager/${AP}/installation-picture/upload`, isNcsREST: false, actionParameters: ['image'] },
    delete: { path: `file-manager/${AP}/installation-picture/delete`, isNcsREST: false },
  },
  'venues.venue.*.aps.ap.*.troubleshootingActions': {
    uploadSupportLog: { path: `${AP}/troubleshooting-actions/upload-support-log`, isNcsREST: false },
  },
};
