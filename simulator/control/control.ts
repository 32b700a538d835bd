/*
 * Offers HTTP commands that reset the simulation, move its clock, plan faults, end sessions, read
 * the request log and change clients and APs. A request first passes the `onRequest` hook, then
 * the schema of its route, and only then a handler that calls the simulation and answers with a
 * small record of the outcome. Whatever is thrown on the way ends in the one error handler.
 */
import type { FastifyInstance } from 'fastify';

import { isLoopback } from '../loopback';
import { Refusal } from '../request';
import type { Simulation } from '../simulation';
import type { FaultPlan } from './faults';
import { timeText } from './time-text';

/** With this, tests and developers steer the simulator. Only this machine may, and no page of another origin. */
export function serveControl(server: FastifyInstance, simulation: Simulation): void {
  // Errors other than a `Refusal`, such as a failed schema or the SyntaxError of a broken pattern,
  // are taken as the caller's mistake and answered with 400.
  server.setErrorHandler<Error>((error, _request, reply) =>
    reply.code(error instanceof Refusal ? error.status : 400).send({ error: error.message }),
  );

  server.addHook('onRequest', async (request) => {
    if (!isLoopback(request.socket.remoteAddress)) throw new Refusal(403, 'only this machine may steer the simulator');
    // A form can send only form data or plain text, and a script of another origin must ask by a
    // preflight before it may send JSON. A charset may follow the type, hence `startsWith`.
    if (request.method === 'POST' && !request.headers['content-type']?.startsWith('application/json')) {
      throw new Refusal(400, 'POST needs "Content-Type: application/json"');
    }
  });

  // This and `live` are functions, so each command reads the world as it is at that moment, also
  // right after a reset.
  const now = () => ({ now: timeText(simulation.world.clock.now()) });
  const live = () => [...simulation.world.tenants.values()].map((tenant) => tenant.live);

  server.post<{ Body: { now?: string } }>('/reset', takes({ properties: { now: time } }), (request) => {
    // Without `now` the choice of the time is left to `reset`.
    simulation.reset(request.body.now === undefined ? undefined : new Date(request.body.now));
    return now();
  });

  server.get('/clock', now);
  server.post<{ Body: { now: string } | { advance: number } }>('/clock', takes(clockChange), ({ body }) => {
    // The schema lets exactly one of the two members through, so the `else` can rely on `advance`.
    if ('now' in body) simulation.world.clock.set(new Date(body.now));
    else simulation.world.clock.advance(body.advance);
    return now();
  });

  server.post<{ Body: FaultPlan }>('/faults', takes(faultPlan), (request) => ({
    fault: simulation.faults.add(request.body),
  }));
  // The reply names the faults with work left, so a test can tell that a planned fault never
  // struck.
  server.delete('/faults', () => ({ unused: simulation.faults.clear() }));

  server.post<{ Body: { user?: string } }>('/expire', takes({ properties: { user: text } }), (request) => ({
    ended: simulation.sessions.endAll(request.body.user),
  }));

  server.get<{ Querystring: { method?: string; path?: string } }>('/requests', (request) => ({
    requests: simulation.requests.find(request.query),
  }));
  server.delete('/requests', () => ({ removed: simulation.requests.clear() }));

  server.post<{ Body: { mac: string; connected: boolean } | { returnAfter: number | null } }>(
    '/clients',
    takes(clientChange),
    ({ body }) => {
      // Tested with `in`, because null is a valid value of `returnAfter`. The setting goes to
      // every tenant.
      if ('returnAfter' in body) {
        for (const state of live()) state.returnAfter = body.returnAfter;
        return body;
      }
      const { mac, connected } = body;
      // Tenants are tried in turn until one knows the client, so the caller need not name the
      // tenant.
      if (!live().some((state) => state.setClientConnected(mac, connected))) {
        throw new Refusal(400, `no client has the MAC address "${mac}"`);
      }
      return { connected };
    },
  );

  server.post<{ Body: { serials: string[]; status: string } }>('/aps', takes(apChange), ({ body }) => ({
    changed: body.serials.filter((serial) => live().some((state) => state.setApStatus(serial, body.status))).length,
  }));

  // Catches what no route above serves, so that a mistyped command gets a 400 with a reason.
  server.all('/*', (request) => {
    throw new Refusal(400, `no such command: ${request.method} ${request.url}`);
  });
}

const text = { type: 'string' };
const time = { type: 'string', format: 'date-time' };

/**
 * Minimum and maximum together demand exactly one member: a change either sets the time or
 * advances it.
 */
const clockChange = {
  properties: { now: time, advance: { type: 'number' } },
  minProperties: 1,
  maxProperties: 1,
};

/**
 * Validation fills in the defaults, which is how the handler gets a complete `FaultPlan` from just
 * `method` and `path`.
 */
const faultPlan = {
  properties: {
    method: text,
    path: text,
    times: { type: 'integer', minimum: 1, default: 1 },
    skip: { type: 'integer', minimum: 0, default: 0 },
    delay: { type: 'integer', minimum: 0, default: 0 },
    status: { type: 'integer', minimum: 200, maximum: 599 },
    body: {},
    type: text,
    drop: { type: 'boolean', default: false },
    apply: { type: 'boolean', default: false },
  },
  required: ['method', 'path'],
};

/**
 * Allows `mac` with `connected`, or `returnAfter` alone. The dependencies refuse half a pair, and
 * the maximum of 2 refuses all three together.
 */
const clientChange = {
  properties: {
    mac: text,
    connected: { type: 'boolean' },
    returnAfter: { type: 'integer', minimum: 0, nullable: true },
  },
  dependencies: { mac: ['connected'], connected: ['mac'] },
  minProperties: 1,
  maxProperties: 2,
};

/**
 * A status is four digits of which the first is 1 to 4: "3004" fits, "5000" and "fine" do not.
 */
const apChange = {
  properties: { serials: { type: 'array', items: text }, status: { type: 'string', pattern: '^[1-4]\\d{3}$' } },
  required: ['serials', 'status'],
};

/** Options of a route whose body is a record of these members and no others. */
function takes(members: Record<string, unknown>): { schema: { body: unknown } } {
  return { schema: { body: { type: 'object', additionalProperties: false, ...members } } };
}
