/*
 * Leads a request for a tenant to the function that carries it out. answerOperation chooses the
 * table by the HTTP method and by whether the path starts with the tenant or with "api/running";
 * answerByRoute then looks for the pattern in it. The two tables for POST are extended by the
 * unused operations, which are refused with 501. Methods other than GET and POST get undefined,
 * that is, no answer from here.
 */
import { Refusal, type Reply, type TenantRequest } from '../request';
import { answerByRoute, pathInTenant, type Route } from '../route';
import { alarmList, clearAlarms } from './alarms';
import { apList } from './ap-list';
import { connectedClients, disconnectClients, formerClients } from './clients';
import { alarmCount, connectedAps, licenceList } from './customers';
import { createDpskUsers, createGuests } from './end-users';
import { eventLog } from './event-log';
import { rebootAp } from './reboot-ap';
import { apTraffic, sessionInventory } from './reports';
import { inviteSupport, revokeSupport, takeFeedback } from './support';

/** Posted under "api/running", with their arguments in "input". */
const datastoreOperations: Route[] = [
  ['alarm/_operations/alarm-list', alarmList],
  ['alarm/_operations/force-clear-alarm', clearAlarms],
  ['alarm/_operations/alarm-count', alarmCount],
  ['account-administration/_operations/invite-support', inviteSupport],
  ['account-administration/_operations/revoke-support', revokeSupport],
  ['aps/_operations/get-aps-info2', apList],
  ['clients/_operations/get-clients-info2', connectedClients],
  ['clients/_operations/clients-disconnect', disconnectClients],
  ['reports/logging/_operations/client-historical-query', formerClients],
  ['reports/logging/_operations/event-report-query', eventLog],
  ['venues/venue/*/aps/ap/*/tools/reboot', rebootAp],
];

/** Posted with bare arguments. */
const plainOperations: Route[] = [
  ['send-feedback', takeFeedback],
  ['end-user/create', createGuests],
  ['end-user/dpsk-create', createDpskUsers],
  ['reports/analytics/ap-traffic', apTraffic],
  ['reports/analytics/session-inventory', sessionInventory],
];

/**
 * Asked with GET. The asterisk stands for the id of the tenant in question, which the functions
 * get as their second argument.
 */
const plainQueries: Route[] = [
  ['get-tenant-license-list/*', licenceList],
  ['get-tenant-connected-aps/*', connectedAps],
];

/** Known to the app's data layer, but no screen sends them. */
const unused: Route[] = [
  'alarm/_operations/alarm-handling',
  'admin-management-actions/_operations/request-delegated-organization',
  'aps/_operations/get-aps-status-by-ap-group',
  'aps/_operations/get-rap-aps',
  'aps/_operations/get-map-emap-aps',
  '_operations/get-client',
  '_operations/get-clients-info',
  'venues/venue/*/_operations/*',
  'venues/venue/*/aps/ap/*/_operations/*',
  'venues/venue/*/aps/ap/*/tools/*',
  'venues/venue/*/aps/ap/*/troubleshooting-actions/upload-support-log',
  'end-user/*',
  'reports/analytics/*',
  'find-account-users',
  'search-delegated-organization',
].map((pattern) => [pattern, refuseUnused]);

/** Carries out the remote operations, and answers the two questions about customers' licences. */
export function answerOperation(request: TenantRequest): Reply | undefined {
  const { method } = request;
  const plainPath = pathInTenant(request);
  if (method === 'GET') return plainPath && answerByRoute(plainQueries, request, plainPath);
  if (method !== 'POST') return undefined;
  if (plainPath) return answerByRoute([...plainOperations, ...unused], request, plainPath);
  // Only paths that don't begin with the tenant get this far. From
  // "api/running/T/alarm/_operations/alarm-list" the part after the tenant is looked up.
  const path = pathInTenant(request, 'api', 'running');
  return path && answerByRoute([...datastoreOperations, ...unused], request, path);
}

/**
 * It never returns, so its type fits wherever a route needs a function that gives a Reply.
 */
function refuseUnused(): never {
  throw new Refusal(501, 'the simulator does not carry out this operation');
}
