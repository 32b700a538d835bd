/*
 * Puts the simulated service together on one Fastify server: hooks and handlers first, then
 * sign-in, the regions, the outside services and the settings, and last the app's files or a plain
 * greeting. The parts share their state through the simulation. What they throw ends in the error
 * handler, and what no route takes ends in the not-found handler.
 */
import { resolve } from 'node:path';

import cors from '@fastify/cors';
import files from '@fastify/static';
import type { FastifyError, FastifyInstance } from 'fastify';

import { readableAddress, readAddress } from './address';
import { serveAuthentication } from './authentication';
import { originOf } from './caller';
import { compressReplies } from './compress';
import { observe } from './control/observe';
import { answerOutside } from './outside/answer-outside';
import { serveRegion } from './region';
import { Refusal, type Method } from './request';
import { errorDocument, sendReply } from './send-reply';
import { settingsFor } from './settings';
import type { Simulation } from './simulation';
import type { RegionName } from './world';

const regions: RegionName[] = ['NA', 'EU'];

/** Everything that the app talks to, and the app's own files where the service has nothing. */
export async function serveCloud(
  server: FastifyInstance,
  simulation: Simulation,
  { appFolder, log }: { appFolder?: string; log: (line: string) => void },
): Promise<void> {
  // Browsers refuse a wildcard origin for requests with cookies, so the caller's own origin is
  // sent back.
  await server.register(cors, {
    origin: true,
    credentials: true,
    methods: ['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'],
    allowedHeaders: ['content-type', 'accept', 'mobile', 'authorization'],
  });
  observe(server, simulation);
  // A registered part copies the hooks that its parent has at that moment, so this one has to
  // stand before the regions.
  compressReplies(server);

  server.setErrorHandler<FastifyError | Refusal>((error, request, reply) => {
    // A Refusal and Fastify's own errors bring a status. An error without one is unexpected: it is
    // logged with its stack and answered with 500.
    const status = error instanceof Refusal ? error.status : error.statusCode;
    if (!status) log(`${request.method} ${readableAddress(request.url)} failed: ${error.stack}`);
    return reply.code(status ?? 500).send(errorDocument(error.message));
  });
  server.setNotFoundHandler((request, reply) => {
    const unknown = `unknown request: ${request.method} ${readableAddress(request.url)}`;
    log(unknown);
    return reply.code(404).send(errorDocument(unknown));
  });

  serveAuthentication(server, simulation);
  for (const region of regions) {
    await server.register((part) => serveRegion(part, simulation, region), { prefix: `/${region.toLowerCase()}` });
  }
  server.all('/outside/*', (request, reply) => {
    const { path, query } = readAddress(request.url);
    const root = `${originOf(request)}/outside`;
    const method = request.method as Method;
    // The first segment, "outside", is cut off: /outside/a/b is passed on as a and b.
    return sendReply(
      reply,
      answerOutside(method, path.slice(1), query, request.headers.authorization, root, simulation.world),
    );
  });
  server.get('/settings.json', (request) => settingsFor(originOf(request)));

  if (appFolder) {
    await server.register(files, {
      root: resolve(appFolder),
      cacheControl: false,
      // With the plugin's own header switched off this one counts: browsers ask again before they
      // reuse a file, so a new build shows at once.
      setHeaders: (reply) => {
        void reply.setHeader('cache-control', 'no-cache');
      },
    });
  } else {
    server.get('/', () => 'The simulator is running, without an app to show.');
  }
}
