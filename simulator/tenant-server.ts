/*
 * Answers the requests to one region's tenants. A few fixed routes handle logout, versions, the
 * user record and moving a session into a tenant; everything else goes to a chain of answerers.
 * Most routes first check that the caller is signed in, that the tenant is in this region and that
 * the session reaches it. The redirect route is what widens that reach, so a partner has to call
 * it before the customer's other routes will answer.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { readAddress } from './address';
import { regionRoot, requireSession, SESSION_COOKIE } from './caller';
import { answerConfiguration } from './configuration/answer-configuration';
import { answerFile } from './files/answer-file';
import { answerLiveQuery } from './live/answer-live-query';
import { answerOperation } from './operations/answer-operation';
import { Refusal, type Answerer, type Method, type Reply } from './request';
import { sendReply } from './send-reply';
import type { Session } from './sessions';
import type { Simulation } from './simulation';
import { userRecord } from './user-record';
import type { Account, RegionName, Tenant } from './world';

interface InTenant {
  Params: { tenant: string; id: string };
}

/**
 * Asked in this order, and the first that gives a reply wins.
 */
const answerers: Answerer[] = [answerConfiguration, answerLiveQuery, answerOperation, answerFile];

const appVersions = { minimum_version: '2.0.0', current_version: '2.4.0', package_name: 'com.example.vantel.cloud' };

/** One region's tenant server, mounted at "/t/:tenant". */
export function serveTenants(server: FastifyInstance, simulation: Simulation, region: RegionName): void {
  function findTenant(id: string): Tenant {
    const tenant = simulation.world.tenants.get(id);
    // An unknown id and a tenant of another region get the same 404, as both fail this comparison.
    if (tenant?.region !== region) throw new Refusal(404, `this region has no tenant "${id}"`);
    return tenant;
  }

  /** The tenant of the address, if the caller is signed in and was let into it. */
  function enteredTenant(request: FastifyRequest<InTenant>): { session: Session; tenant: Tenant } {
    const session = requireSession(request, simulation.sessions);
    const tenant = findTenant(request.params.tenant);
    // A role in the tenant is not enough here; the session must have been moved in, unless the
    // tenant is one of the account's homes.
    if (!session.reaches(tenant.id)) throw new Refusal(403, 'the session was not moved into this tenant');
    return { session, tenant };
  }

  server.get<InTenant>('/server/details', (request) => ({
    version: findTenant(request.params.tenant).serverVersion,
    mobile: { platform: { android: appVersions, ios: appVersions } },
  }));

  server.get<InTenant>('/logout_rest', (request) => {
    enteredTenant(request);
    simulation.sessions.end(request.cookies[SESSION_COOKIE]);
    return {};
  });

  server.get<InTenant>('/system-services/version-info', (request) => {
    enteredTenant(request);
    return { 'pexa-repo': 'release/18.02', 'pexa-build': 345 };
  });

  server.get<InTenant>('/tenants/tenant/:id/login-url', (request) => {
    const { offeredRegions = ['NA', 'EU'] } = enteredTenant(request).tenant;
    return Object.fromEntries(offeredRegions.map((name) => [name, regionRoot(request, name)]));
  });

  // The tenant to enter is the id at the end of the address. The one before it is not checked,
  // since the session may not reach it yet.
  server.get<InTenant>('/zpx/redirect/:id', (request) => {
    const session = requireSession(request, simulation.sessions);
    const { id } = findTenant(request.params.id);
    if (!session.mayEnter(id)) throw new Refusal(403, 'this tenant is out of reach');
    session.enter(id);
    return {};
  });

  server.get<InTenant>('/zpx/user', (request) => {
    const { session } = enteredTenant(request);
    // The root is that of the session's region, which can differ from the region of this server.
    return userRecord(session, simulation.world, regionRoot(request, session.region));
  });

  server.all<InTenant>('/*', (request, reply) => {
    const { session, tenant } = enteredTenant(request);
    const { path, query } = readAddress(request.url);
    // The answerers get the path without its first three parts: "/na/t/heron/api/running" becomes
    // "api", "running".
    const tenantRequest = {
      world: simulation.world,
      tenant,
      user: session.account,
      mayWrite: mayWrite(session.account, tenant),
      method: request.method as Method,
      path: path.slice(['region', 't', 'tenant'].length),
      query,
      body: request.body,
      root: regionRoot(request, region),
    };
    let answer: Reply | undefined;
    // Once there is an answer, ??= no longer calls the remaining answerers, so a change is not
    // carried out twice.
    for (const answerer of answerers) answer ??= answerer(tenantRequest);
    return sendReply(reply, answer);
  });
}

/** The tenant's own list of administrators comes first; what the user record says counts for everybody else. */
function mayWrite(user: Account, { id, document }: Tenant): boolean {
  // Somebody on the list is judged by the list alone: if the entry has no role, the one in the
  // user record does not help.
  const administrator = document['account-information'].admin.find(({ username }) => username === user.username);
  const isRemoved = administrator?.['admin-status'] === 'deleted';
  const role = administrator ? administrator.roles?.tenant?.roles[0] : user.roles[id]?.[0];
  // No role at all means no writing, and maintenance stops even those with a full role.
  return !isRemoved && role !== undefined && role !== 'read-only' && !document['account-control']?.maintenance;
}
