/*
 * Drives one running simulator over HTTP and checks sign-in, sessions, access to tenants, address
 * handling and the rules for foreign origins and host names by its replies. The server and its
 * world are set up once and shared by all tests here, while each test begins with a new TestApp
 * that has not signed in. Nothing resets the world in between, so added venues, an uploaded
 * picture and the advanced clock stay for the tests that follow. A new test should therefore sign
 * in by itself and not count on untouched tenants.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';

import { createSimulator, type Simulator } from './server';
import { TestApp } from './testing/test-app';

/**
 * Filled by the simulator's log callback and not emptied between tests, so look for a line in it
 * rather than compare the whole.
 */
const log: string[] = [];
let simulator: Simulator;
let app: TestApp;
let appFolder: string;

beforeAll(async () => {
  appFolder = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(appFolder, 'index.html'), 'the app');
  // It has the name of the address that takes the sign-in form. A later test posts there and
  // expects a form, not this text.
  await writeFile(join(appFolder, 'login'), 'a file that must not hide the service');
  // A fixed start makes the demo world begin at the same moment in every run, whatever the
  // machine's clock shows.
  simulator = createSimulator({ appFolder, now: new Date('2026-01-07T09:15:00Z'), log: (line) => log.push(line) });
  await simulator.listen(0);
});
afterAll(async () => {
  // The server goes first, so that it no longer serves from the folder when that is removed.
  await simulator.close();
  await rm(appFolder, { recursive: true });
});
beforeEach(() => {
  app = new TestApp(simulator);
});

describe('signing in', () => {
  it('opens the account that the user record names', async () => {
    const reply = await app.signIn('anna@example.com');
    // Each alternative marks one way to fail: the form shown again, maintenance, or an account of
    // the other region. A reply with none of them is a success.
    expect(reply.text).not.toMatch(/user\[|maintenance|region_pod_url/i);
    const { json } = await app.get('/na/zpx-server//user');
    expect(json).toMatchObject({ username: 'anna@example.com', region: 'NA', is_var: 'false' });
    expect(json.user_home_url).toBe(`${simulator.address}/na/t/heron`);
  });

  it.each([
    ['a wrong password', 'anna@example.com', 'wrong'],
    ['an unknown user', 'nobody@example.com', 'demo'],
  ])('shows the form again for %s', async (_case, username, password) => {
    // The name of the form's input shows that the page came back. The 401 below then proves that
    // no session was started on the way.
    expect((await app.signIn(username, 'na', password)).text).toContain('user[username]');
    expect((await app.get('/na/zpx-server/user')).status).toBe(401);
  });

  it('takes each token once', async () => {
    const page = await app.get('/na/zpx-server/logout_rest');
    // The dot stops at a line break, so the greedy match ends at the last quote of the token's own
    // line. A second quoted attribute after the value would end up in the token.
    const form = new URLSearchParams({
      authenticity_token: /value="(.*)"/.exec(page.text)![1]!,
      'user[password]': 'demo',
      'user[username]': 'anna@example.com',
    });
    expect((await app.send('POST', '/login', form)).text).toBe('Signed in');
    // The first post used the token up, so the same form fails now although user name and password
    // are right.
    expect((await app.send('POST', '/login', form)).text).toContain('user[username]');
  });

  it('sends users of the other region to their sign-in page', async () => {
    const reply = await app.signIn('eva@example.com', 'na');
    // Signing in at the wrong region gives only the address of the right one. The same user has to
    // sign in again there, with a page of that region.
    expect(reply.json).toEqual({ region_pod_url: `${simulator.address}/eu` });
    await app.signIn('eva@example.com', 'eu');
    expect((await app.get('/eu/zpx-server/user')).json.user_home_url).toBe(`${simulator.address}/eu/t/fjord`);
  });

  it('tells of maintenance', async () => {
    expect((await app.signIn('down@example.com')).text).toMatch(/maintenance/i);
  });
});

describe('a session', () => {
  it('ends at logout, and when a new sign-in page is fetched', async () => {
    // The first address is the tenant server's own logout, which needs a session that reaches the
    // tenant. The second hands out a sign-in page and ends the session as it does so.
    for (const address of ['/na/t/heron//logout_rest', '/na/zpx-server//logout_rest']) {
      await app.signIn('anna@example.com');
      expect((await app.get(address)).status).toBe(200);
      expect((await app.get('/na/zpx-server/user')).status).toBe(401);
    }
  });

  // The limit counts from the last request, not from the sign-in. After two steps of 29 minutes
  // the session is 58 minutes old and still alive, because the first request renewed it. A gap of
  // exactly 30 minutes is already too long, as the idle time must be below the limit.
  it('ends after 30 minutes without a request', async () => {
    await app.signIn('anna@example.com');
    for (const [minutes, status] of [
      [29, 200],
      [29, 200],
      [30, 401],
    ]) {
      simulator.world.clock.advance(minutes! * 60);
      expect((await app.get('/na/zpx-server/user')).status).toBe(status);
    }
  });

  it('moves to another region by a first request that brings no record yet', async () => {
    await app.signIn('anna@example.com');
    const first = await app.get('/eu/zpx-server/user');
    // A success without a body: this request only moves the session, and the next one gets the
    // record of the new region.
    expect([first.status, first.json]).toEqual([200, undefined]);
    const { json } = await app.get('/eu/zpx-server/user');
    expect(json).toMatchObject({ region: 'EU', user_home_url: `${simulator.address}/eu/t/fjord` });
  });

  it('stays where the other region does not know the user', async () => {
    await app.signIn('rita@example.com');
    expect((await app.get('/eu/zpx-server/user')).status).toBe(404);
    // The refused move must leave the session's region as it was, so the old region still answers.
    expect((await app.get('/na/zpx-server/user')).status).toBe(200);
  });

  it('lets a partner into a customer and back', async () => {
    await app.signIn('paul@example.com');
    const { text: pod } = await app.get('/na/zpx-server/tenant/fjord/pod');
    expect(pod).toBe(`${simulator.address}/eu/t/fjord`);
    const customer = new URL(pod).pathname;
    // Version details need no session that reaches the tenant, so they can be read before the
    // move. The next request does need one and gets 403.
    expect((await app.get(`${customer}/server/details`)).json.version).toBe('18.02b');
    expect((await app.get(`${customer}/system-services/version-info`)).status).toBe(403);

    // This adds the customer to the tenants that the session reaches, which turns the 403 above
    // into the 200 below.
    await app.get(`${customer}//zpx/redirect/fjord`);
    expect((await app.get(`${customer}/system-services/version-info`)).status).toBe(200);
    const { json } = await app.get(`${customer}/zpx/user`);
    // Inside the customer's tenant the record is still the partner's: it names the partner's home
    // in the other region.
    expect(json).toMatchObject({ is_var: 'true', user_home_url: `${simulator.address}/na/t/fern` });

    // Entering a tenant adds to the session's reach and takes nothing away, so the way back stays
    // open.
    expect((await app.get('/na/t/fern//zpx/redirect/fern')).status).toBe(200);
    expect((await app.get('/na/t/fern/system-services/version-info')).status).toBe(200);
  });

  it('keeps out of tenants in which the user has no role', async () => {
    await app.signIn('anna@example.com');
    // Three ways in are tried: asking for the tenant's address, moving the session, and going
    // straight to its server. Each has to refuse by itself.
    expect((await app.get('/na/zpx-server/tenant/quarry/pod')).status).toBe(403);
    expect((await app.get('/na/t/quarry/zpx/redirect/quarry')).status).toBe(403);
    expect((await app.get('/na/t/quarry/system-services/version-info')).status).toBe(403);
  });
});

describe('a tenant', () => {
  // The id is needed twice, once for the tenant server and once inside the datastore. For "heron"
  // it gives "/na/t/heron/api/running/tenants/tenant/heron".
  const tenant = (id: string, region = 'na') => `/${region}/t/${id}/api/running/tenants/tenant/${id}`;

  it('is configured and shown as one whole by all parts of the service', async () => {
    await app.signIn('anna@example.com');
    const depot = `${tenant('heron')}/venues/venue/Mill_Lane_Depot_v04`;
    const network = { 'access-service-profile-ref': { 'service-profile-ref': 'Staff_n01' } };
    expect((await app.send('POST', `${depot}/tenant-services-refs`, network)).status).toBe(201);
    // Only the first "running" is replaced, which is the name of the datastore. The rest of the
    // path is the same for configuration and state.
    const state = `${depot.replace('running', 'operational')}/state`;
    expect((await app.get(state)).json['vantel-tnb:state']['wlan-count']).toBe(2);
    const alarms = await app.send('POST', `${tenant('heron')}/alarm/_operations/alarm-count`, {
      input: { 'target-tenant-id': 'heron' },
    });
    expect(alarms.json).toEqual({ 'number-of-alarms': 7 });

    const plans = 'file-manager/tenants/tenant/heron/venues/venue/Main_Hall_v01/floorplans';
    // In latin1 each character becomes one byte. UTF-8 would make two of \x89, and the comparison
    // at the end would be with other bytes.
    const png = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1');
    await app.send('POST', `/na/t/heron/${plans}/floorplan/Ground_Floor_f01/image/upload`, {
      image: { data: png.toString('base64') },
    });
    const { json } = await app.get(`/na/t/heron/api/operational/${plans}//?select=floorplan(*)`);
    // A plain fetch brings no cookie of the app, so the picture's address has to work without the
    // session.
    const picture = await fetch(json['vantel-tnb:floorplans'].floorplan[0].image.uri);
    expect(Buffer.from(await picture.arrayBuffer())).toEqual(png);
  });

  it.each([
    ['an administrator', 'anna@example.com', 'heron', 'na', 201],
    ['a read-only administrator', 'rita@example.com', 'heron', 'na', 400],
    ['a removed administrator', 'dora@example.com', 'heron', 'na', 400],
    ['anybody during maintenance', 'wanda@example.com', 'drydock', 'na', 400],
    ['a partner', 'paul@example.com', 'fjord', 'eu', 201],
  ])('takes or refuses changes by %s', async (_who, username, id, region, status) => {
    await app.signIn(username);
    // A partner's session does not reach the customer's tenant until it is moved there. Without
    // this step the change would be refused for that reason, not by the rule under test.
    await app.get(`/${region}/t/${id}/zpx/redirect/${id}`);
    // Several of these users write to the same tenant, so the user name keeps their venues apart.
    const venue = { name: `new_${username}`, 'display-name': 'New' };
    expect((await app.send('POST', `${tenant(id, region)}/venues`, { venue })).status).toBe(status);
  });

  it('offers the regions that it is in', async () => {
    await app.signIn('nina@example.com');
    const { json } = await app.get('/na/t/corner//tenants/tenant/corner/login-url');
    // This tenant limits the regions it offers. One without such a limit gets both, as the test of
    // slashes and escapes shows for "heron".
    expect(json).toEqual({ NA: `${simulator.address}/na` });
  });
});

describe('addresses', () => {
  it('are read with runs of slashes and escapes', async () => {
    await app.signIn('anna@example.com');
    // "%65" is an "e", so this is the tenant "heron". Repeated slashes count as one, and neither
    // the slash before the question mark nor the escape in the query may change the route.
    const { json } = await app.get('/na//t/h%65ron///tenants/tenant/heron/login-url/?x=%2F');
    expect(json).toEqual({ NA: `${simulator.address}/na`, EU: `${simulator.address}/eu` });
  });

  it('that nobody knows are named in the answer and in the log', async () => {
    await app.signIn('anna@example.com');
    // The address is named in its decoded form: the request below has a double slash and "%20",
    // the message a single slash and a space.
    const unknown = 'unknown request: DELETE /na/t/heron/no such/thing';
    const { status, json } = await app.send('DELETE', '/na/t/heron//no%20such/thing');
    expect(status).toBe(404);
    expect(json).toEqual({ errors: { error: [{ 'error-message': unknown }] } });
    expect(log).toContain(unknown);
  });

  it.each(['/na/%E0%A4%A/x', '/%', '/no?%'])('with a broken escape are unknown: %s', async (address) => {
    const { status, json } = await app.send('PUT', address);
    // What can't be decoded is named just as it was sent, and the answer is a 404 rather than a
    // server error.
    expect([status, json.errors.error[0]['error-message']]).toEqual([404, `unknown request: PUT ${address}`]);
  });

  it('of the app never hide the service', async () => {
    const page = await app.get('/');
    // With "no-cache" a browser may keep the page but has to ask before using it again. The ETag
    // lets it ask whether its copy is still current.
    expect([page.text, page.headers.get('cache-control')]).toEqual(['the app', 'no-cache']);
    expect(page.headers.get('etag')).toBeTruthy();
    expect((await app.send('POST', '/login', new URLSearchParams())).text).toContain('authenticity_token');
  });

  it('in the settings are those by which the caller came', async () => {
    const { port } = new URL(simulator.address);
    const settings = await (await fetch(`http://localhost:${port}/settings.json`)).json();
    expect(settings.servers.europe).toBe(`http://localhost:${port}/eu/zpx-server/`);
  });
});

it('a body that is no JSON gets an error document', async () => {
  const { status, json } = await app.send('POST', '/na/collect/v1', '{broken');
  expect(status).toBe(400);
  expect(json.errors.error[0]['error-message']).toBeTruthy();
});

it('metrics are taken without a session', async () => {
  expect((await app.send('POST', '/na//collect/v1', { 'data-source': 'ma' })).status).toBe(200);
});

it('pages of other origins may use the service with cookies, but not steer the simulator', async () => {
  const preflight = { origin: 'http://elsewhere.example', 'access-control-request-method': 'PUT' };
  const service = await app.send('OPTIONS', '/na/zpx-server/user', undefined, preflight);
  expect(service.status).toBe(204);
  // Browsers refuse "*" for requests with cookies, so the very origin of the caller must come
  // back.
  expect(service.headers.get('access-control-allow-origin')).toBe('http://elsewhere.example');
  expect(service.headers.get('access-control-allow-credentials')).toBe('true');
  const control = await app.send('OPTIONS', '/_sim/reset', undefined, preflight);
  // Without this header a browser keeps the page from sending its PUT.
  expect(control.headers.get('access-control-allow-origin')).toBeNull();
});

// The port plays no part, and an IPv6 address loses its brackets before it is tested.
// "localhost.elsewhere.example" fails because the name must equal "localhost", not just begin with
// it.
it.each([
  ['localhost', 200],
  ['192.168.1.5:4300', 200],
  ['[::1]:4300', 200],
  ['elsewhere.example:4300', 403],
  ['localhost.elsewhere.example', 403],
])('a page under "%s" gets %i: others could steer the simulator by a name of their own', async (host, status) => {
  const { port } = new URL(simulator.address);
  // One address each of the app, the control interface and the service, since the host check has
  // to cover them all.
  for (const path of ['/', '/_sim/clock', '/na/zpx-server/logout_rest']) {
    const reply = await new Promise<IncomingMessage>((resolve) => get({ port, path, headers: { host } }, resolve));
    // Reads the unused body away, so that the connection does not stay busy with it.
    reply.resume();
    expect(reply.statusCode).toBe(status);
  }
});

it.each(['/', '/settings.json'])('%s travels compressed to those who take it so', async (address) => {
  const compressed = await app.get(address);
  const plain = await app.send('GET', address, undefined, { 'accept-encoding': 'identity' });
  const encodings = [compressed, plain].map(({ headers }) => headers.get('content-encoding'));
  expect(encodings).toEqual(['gzip', null]);
  // Fetch unpacks the body by itself, so both texts must match although only one travelled
  // compressed.
  expect(compressed.text).toBe(plain.text);
});
