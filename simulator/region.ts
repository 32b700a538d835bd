import type { FastifyInstance } from 'fastify';

import { answerPicture } from './files/answer-picture';
import { serveManagement } from './management';
import { sendReply } from './send-reply';
import type { Simulation } from './simulation';
import { serveTenants } from './tenant-server';
import type { RegionName } from './world';

/** One region of the service, mounted at "/na" or "/eu". */
export async function serveRegion(server: FastifyInstance, simulation: Simulation, region: RegionName): Promise<void> {
  await server.register(async (management) => serveManagement(management, simulation, region), {
    prefix: '/zpx-server',
  });
  await server.register(async (tenants) => serveTenants(tenants, simulation, region), { prefix: '/t/:tenant' });

  server.get<{ Params: { tenant: string; id: string } }>('/pictures/:tenant/:id', (request, reply) =>
    sendReply(reply, answerPicture(simulation.world, [request.params.tenant, request.params.id])),
  );

  // Usage metrics: taken from everybody, kept nowhere but in the log of requests.
  server.post('/collect/v1', () => ({}));
}
