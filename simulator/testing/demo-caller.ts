import { answerConfiguration } from '../configuration/answer-configuration';
import { createWorld } from '../demo/demo-world';
import { answerFile } from '../files/answer-file';
import { answerLiveQuery } from '../live/answer-live-query';
import { answerOperation } from '../operations/answer-operation';
import type { Method, Reply, TenantRequest } from '../request';

const DEMO_MOMENT = '2026-01-07T09:15:00Z';

export type Row = Record<string, unknown>;
type Output = Record<'ap-metadata' | 'client-data', Row[]>;
type Report = Record<'event' | 'alarm', Row[]>;

/** For tests: the demo world at its moment, and an administrator who asks one tenant without a server in between. */
export function callDemo(tenantId = 'heron') {
  const world = createWorld(new Date(DEMO_MOMENT));
  const tenant = world.tenants.get(tenantId)!;

  /** "T" in the address stands for "tenants/tenant" and the tenant's id. */
  function send(method: Method, address: string, body?: unknown, mayWrite = true): Reply['body'] {
    const [path = '', query = ''] = address.replace(/\bT\b/, `tenants/tenant/${tenantId}`).split('?');
    const request: TenantRequest = {
      world,
      tenant,
      user: world.accounts[0]!,
      mayWrite,
      method,
      path: path.split('/').filter(Boolean),
      query,
      body,
      root: 'http://127.0.0.1:4300/na',
    };
    for (const answer of [answerConfiguration, answerLiveQuery, answerOperation, answerFile]) {
      const reply = answer(request);
      if (reply) return JSON.parse(JSON.stringify(reply.body ?? null));
    }
    throw new Error(`nobody answers ${method} ${path}`);
  }

  return {
    world,
    tenant,
    live: tenant.live,
    send,
    /** Runs an operation of the datastore and gives its output. */
    run: (operation: string, input: unknown = {}) =>
      (send('POST', `api/running/T/${operation}`, { input }) as { output: Output }).output,
    /** Runs an operation that answers with a flat list, and puts the rows together again. */
    report: (operation: string, input: unknown = {}): Report =>
      readFlatList(
        operation.includes('analytics')
          ? send('POST', `T/${operation}`, input)
          : send('POST', `api/running/T/${operation}`, { input }),
      ),
  };
}

function readFlatList(pairs: unknown): Report {
  const rows = { event: [] as Row[], alarm: [] as Row[] };
  const members: Row = {};
  for (const { name, value } of pairs as { name: string; value: unknown }[]) {
    const [, list, member] = /^(event|alarm)\/(.+)/.exec(name) ?? [];
    if (!list || !member) {
      members[name] = value;
      continue;
    }
    const listRows = rows[list as keyof Report];
    if (!listRows.length || member in listRows.at(-1)!) listRows.push({});
    listRows.at(-1)![member] = value;
  }
  return { ...members, ...rows };
}
