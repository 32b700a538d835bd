/*
 * Steers a running simulator through its `/_sim/` commands and checks what ordinary requests then
 * see. One simulator serves all tests, and a reset before each one puts the clock at `NOW`. The
 * tests count on that reset to start the numbers of faults and logged requests at 1 again. Most
 * commands go through `control`, while tests of refusals call `app.send` for the status.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';

import { createSimulator, type Simulator } from '../server';
import { TestApp } from '../testing/test-app';

const NOW = '2026-01-07T09:15:00Z';
const DETAILS = '/na/t/heron/server/details';
const USER = '/na/zpx-server/user';

let simulator: Simulator;
let app: TestApp;

beforeAll(async () => {
  simulator = createSimulator();
  await simulator.listen(0);
});
afterAll(() => simulator.close());
// The app has to be made first, because `control` sends the reset through it.
beforeEach(async () => {
  app = new TestApp(simulator);
  await control('POST', 'reset', { now: NOW });
});

/**
 * Gives only the JSON of the reply: a refused command does not fail here, it shows up as an
 * unexpected result.
 */
async function control(method: string, command: string, body?: unknown) {
  return (await app.send(method, `/_sim/${command}`, body)).json;
}

describe('a fault', () => {
  // The pattern has no start anchor, so it fits below any region and tenant; the "$" keeps out
  // addresses with a query.
  const details = { method: 'GET', path: '/server/details$' };

  it('replaces the reply of so many requests, after so many that pass', async () => {
    // Request 1 uses up `skip` and passes, requests 2 and 3 bring `times` from 2 to 0, and request
    // 4 finds no fault with work left.
    await control('POST', 'faults', { ...details, skip: 1, times: 2, status: 503 });
    const replies = [];
    for (let i = 0; i < 4; i++) replies.push((await app.get(DETAILS)).status);
    expect(replies).toEqual([200, 503, 503, 200]);
  });

  it.each([
    [{ body: { version: '17' } }, 200, '{"version":"17"}', /^application\/json/],
    [{ body: 'Bad', status: 502, type: 'text/html' }, 502, 'Bad', /^text\/html/],
  ])('answers %j', async (answer, status, text, type) => {
    // The first row sets neither status nor type, so it also checks the defaults, 200 and JSON;
    // the second sends its text as it is.
    await control('POST', 'faults', { ...details, method: '*', ...answer });
    const reply = await app.get(DETAILS);
    expect([reply.status, reply.text]).toEqual([status, text]);
    expect(reply.headers.get('content-type')).toMatch(type);
  });

  it('keeps the request from being carried out, unless it says "apply"', async () => {
    await app.signIn('anna@example.com');
    const logout = { method: 'GET', path: 't/heron/logout_rest' };
    // Both faults fit the same address. The first is used up by the first logout, so the second
    // logout meets the one with `apply`.
    await control('POST', 'faults', { ...logout, drop: true });
    await control('POST', 'faults', { ...logout, drop: true, apply: true });
    // Not a silent end: after that, a browser would repeat the request without telling anybody.
    const nonsense = { cause: { code: 'HPE_INVALID_CONSTANT' } };
    // The text sent before the connection closes is no HTTP, and the client's parser reports that
    // with this code.
    await expect(app.get('/na/t/heron/logout_rest')).rejects.toMatchObject(nonsense);
    // The session is still there, so the first logout was never carried out; after the second, the
    // same request gives 401.
    expect((await app.get(USER)).status).toBe(200);
    await expect(app.get('/na/t/heron/logout_rest')).rejects.toMatchObject(nonsense);
    expect((await app.get(USER)).status).toBe(401);
  });

  it('lets the normal reply come late', async () => {
    await control('POST', 'faults', { ...details, delay: 80 });
    const start = performance.now();
    expect((await app.get(DETAILS)).json.version).toBe('18.02b');
    // The delay passes in real time, not on the simulated clock. The bound is a little below 80
    // because timers and `performance.now()` need not agree to the millisecond.
    expect(performance.now() - start).toBeGreaterThan(75);
  });

  it('sees the query and the body of unknown requests too', async () => {
    // The pattern is tried on the readable address: the double slash has become one and "%20" a
    // space.
    await control('POST', 'faults', { method: 'PUT', path: '/no/such\\?a=b c$', status: 418 });
    expect((await app.send('PUT', '/no//such?a=b%20c', { sent: 1 })).status).toBe(418);
    const { requests } = await control('GET', 'requests?method=PUT');
    expect(requests).toMatchObject([{ address: '/no/such?a=b c', body: { sent: 1 }, status: 418, fault: 1 }]);
  });

  it('that had no chance to act is named when all are removed', async () => {
    // The first fault acts once by default, the second twice. Two requests use up the first and
    // half of the second, which leaves fault 2 with `times` 1.
    await control('POST', 'faults', { ...details, status: 500 });
    await control('POST', 'faults', { ...details, status: 500, times: 2 });
    await app.get(DETAILS);
    await app.get(DETAILS);
    expect(await control('DELETE', 'faults')).toMatchObject({ unused: [{ fault: 2, times: 1, path: details.path }] });
    expect((await app.get(DETAILS)).status).toBe(200);
  });
});

it('the log tells who asked for what, without passwords', async () => {
  await app.signIn('anna@example.com');
  await app.get(`${USER}?a`);
  // Searching the whole log as text finds a secret at any depth, not just in the members that are
  // compared below.
  const text = JSON.stringify(await control('GET', 'requests'));
  expect(text).not.toContain('"demo"');
  expect(text).not.toContain('user[password]');
  expect(text).not.toContain('vantel-session');
  const { requests } = JSON.parse(text);
  expect(requests).toMatchObject([
    { number: 1, method: 'GET', address: '/na/zpx-server/logout_rest', user: null, status: 200 },
    { number: 2, method: 'POST', address: '/login', body: { 'user[username]': 'anna@example.com' } },
    { number: 3, method: 'GET', address: `${USER}?a`, user: 'anna@example.com', fault: null },
  ]);
  // Signing in sends two requests, a logout and the login, and only the login is a POST.
  expect((await control('GET', 'requests?method=POST&path=/login$')).requests).toHaveLength(1);
  // Two requests of the sign-in and one for the user make 3: the commands under `/_sim/` are not
  // logged themselves.
  expect(await control('DELETE', 'requests')).toEqual({ removed: 3 });
});

it('sessions end on command', async () => {
  await app.signIn('anna@example.com');
  // Ending another user's sessions leaves Anna's alone; without a user, everybody's end.
  expect(await control('POST', 'expire', { user: 'paul@example.com' })).toEqual({ ended: 0 });
  expect((await app.get(USER)).status).toBe(200);
  expect(await control('POST', 'expire', {})).toEqual({ ended: 1 });
  expect((await app.get(USER)).status).toBe(401);
});

it('the clock can be moved and set', async () => {
  // The clock advances by seconds: 900 are 15 minutes, from 09:15 to 09:30.
  expect(await control('POST', 'clock', { advance: 900 })).toEqual({ now: '2026-01-07T09:30:00Z' });
  expect(await control('POST', 'clock', { now: NOW })).toEqual({ now: NOW });
  expect(await control('GET', 'clock')).toEqual({ now: NOW });
});

it('clients come and go, and APs change their state', async () => {
  // The live state is read straight from the simulator in this process, so the checks do not
  // depend on another reply.
  const { live } = simulator.world.tenants.get('heron')!;
  const mac = '02:C2:00:00:00:01';
  const isConnected = () => live.connectedClients().some((client) => client.mac === mac);
  expect(await control('POST', 'clients', { mac, connected: true })).toEqual({ connected: true });
  expect(isConnected()).toBe(true);
  await control('POST', 'clients', { mac, connected: false });
  expect(isConnected()).toBe(false);
  expect(await control('POST', 'clients', { returnAfter: null })).toEqual({ returnAfter: null });
  expect(live.returnAfter).toBeNull();
  // No AP has the serial "none", so only one of the two counts as changed; an unknown serial is no
  // error.
  expect(await control('POST', 'aps', { serials: ['501700001001', 'none'], status: '3004' })).toEqual({ changed: 1 });
  expect(live.apStatus(live.aps.get('501700001001')!)).toBe('3004');
});

// The rows cover a broken pattern, a misspelt member, an unknown client, `mac` without
// `connected`, both kinds of client change at once, a malformed status, a bad time and an unknown
// command.
it.each([
  ['faults', { method: 'GET', path: '(' }],
  ['faults', { method: 'GET', path: 'x', staus: 500 }],
  ['clients', { mac: 'nobody', connected: true }],
  ['clients', { mac: '02:C2:00:00:00:01' }],
  ['clients', { mac: '02:C2:00:00:00:01', connected: true, returnAfter: 0 }],
  ['aps', { serials: [], status: 'fine' }],
  ['clock', { now: 'soon' }],
  ['nonsense', {}],
])('refuses %s %j with a reason', async (command, body) => {
  const { status, json } = await app.send('POST', `/_sim/${command}`, body);
  expect([status, typeof json.error]).toEqual([400, 'string']);
});

it('only JSON steers the simulator: no form of another page can', async () => {
  // The body would be valid JSON; the content type alone gets it refused. A form can send
  // "text/plain" but not JSON.
  const { status } = await app.send('POST', '/_sim/reset', '{}', { 'content-type': 'text/plain' });
  expect(status).toBe(400);
});
