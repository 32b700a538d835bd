/*
 * Hooks into each request at three points. On arrival it takes a fault and opens a log entry,
 * before the handler it adds the body and may keep the handler from running, and on sending it
 * delays, drops or replaces the reply. The hooks pass the fault and the entry along on the request
 * itself.
 */
import type { Socket } from 'node:net';
import { setTimeout } from 'node:timers/promises';

import type { FastifyInstance } from 'fastify';

import { readableAddress } from '../address';
import { SESSION_COOKIE } from '../caller';
import { payloadOf } from '../send-reply';
import type { Simulation } from '../simulation';
import { preventsRequest, replacesReply, type Fault } from './faults';
import { loggableBody, type LoggedRequest } from './request-log';
import { timeText } from './time-text';

declare module 'fastify' {
  interface FastifyRequest {
    logged: LoggedRequest | null;
    fault: Fault | null;
  }
}

/** Logs every request to this part of the server, and lets the faults act on them. */
export function observe(server: FastifyInstance, simulation: Simulation): void {
  server.decorateRequest('logged', null);
  server.decorateRequest('fault', null);

  server.addHook('onRequest', async (request) => {
    const address = readableAddress(request.url);
    // Taking a fault counts it down, so this may happen only once per request.
    request.fault = simulation.faults.take(request.method, address) ?? null;
    request.logged = simulation.requests.add({
      time: timeText(simulation.world.clock.now()),
      user: simulation.sessions.find(request.cookies[SESSION_COOKIE])?.account.username ?? null,
      method: request.method,
      address,
      status: null,
      fault: request.fault?.fault ?? null,
    });
  });

  server.addHook('preHandler', async (request, reply) => {
    // The body is not parsed yet in `onRequest`, so it joins the entry here.
    if (request.logged) request.logged.body = loggableBody(request.body);
    // Sending here skips the handler, but `onSend` still runs and fills in the fault's reply.
    return request.fault && preventsRequest(request.fault) ? reply.send() : undefined;
  });

  server.addHook('onSend', async (request, reply, payload) => {
    const { fault, logged } = request;
    // With `ref: false` a waiting reply does not keep the process alive.
    if (fault?.delay) await setTimeout(fault.delay, undefined, { ref: false });
    if (fault?.drop) {
      await drop(request.raw.socket);
      // Returns before the status is logged, which leaves it null for a dropped request.
      return payload;
    }
    const isReplaced = fault !== null && replacesReply(fault);
    if (isReplaced) {
      reply.code(fault.status ?? 200).type(fault.type ?? 'application/json');
      // A length set for the original payload would not fit the new one.
      reply.removeHeader('content-length');
    }
    if (logged) logged.status = reply.statusCode;
    return isReplaced ? payloadOf(fault.body) : payload;
  });
}

/** A browser repeats a request by itself when a used connection closes without a word, but not when it hears nonsense. */
async function drop(connection: Socket): Promise<void> {
  // Waits until the text is written; destroying the socket at once could lose it.
  await new Promise<void>((resolve) => connection.end('no reply', resolve));
  connection.destroy();
}
