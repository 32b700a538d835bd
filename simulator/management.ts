/*
 * Adds the sign-in, user and tenant routes of one region to a server. All regions share the
 * sessions and the world of the simulation, so a session begun in one region can move to another.
 * The region is fixed at registration, and the handlers compare it with the region that the
 * session is in.
 */
import type { FastifyInstance } from 'fastify';

import { regionRoot, requireSession, SESSION_COOKIE } from './caller';
import { Refusal } from './request';
import type { Simulation } from './simulation';
import { userRecord } from './user-record';
import type { RegionName } from './world';

/** One region's management server: its sign-in page, and who the signed-in user is. */
export function serveManagement(server: FastifyInstance, simulation: Simulation, region: RegionName): void {
  server.get('/logout_rest', (request, reply) => {
    simulation.sessions.end(request.cookies[SESSION_COOKIE]);
    return reply.type('text/html').send(simulation.signInPages.create(region));
  });

  server.get('/user', (request, reply) => {
    const session = requireSession(request, simulation.sessions);
    // Checked before the session moves, so a user without a home here stays in the old region.
    if (!session.account.homes[region]) throw new Refusal(404, 'this region does not know the user');
    if (session.region === region) return userRecord(session, simulation.world, regionRoot(request, region));
    // The first request after a change of region only moves the session; the next one gets the record.
    session.region = region;
    return reply.type('text/html').send('<!doctype html><title>Moved</title><p>Your session has moved to this region.');
  });

  server.get<{ Params: { id: string } }>('/tenant/:id/pod', (request, reply) => {
    const session = requireSession(request, simulation.sessions);
    const tenant = simulation.world.tenants.get(request.params.id);
    // An unknown tenant gives 404 before access is checked; a known one out of reach gives 403.
    if (!tenant) throw new Refusal(404, 'no such tenant');
    if (!session.mayEnter(tenant.id)) throw new Refusal(403, 'this tenant is out of reach');
    // Built from the tenant's own region, which may differ from the one that answers.
    return reply.type('text/plain').send(`${regionRoot(request, tenant.region)}/t/${tenant.id}`);
  });
}
