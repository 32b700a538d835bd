import { type AddressInfo, isIP } from 'node:net';

import cookie from '@fastify/cookie';
import fastify from 'fastify';

import { normalizeUrl } from './address';
import { serveCloud } from './cloud';
import { serveControl } from './control/control';
import { Refusal } from './request';
import { readBodies } from './request-bodies';
import { Simulation } from './simulation';
import type { World } from './world';

/** Pictures travel as base64 inside JSON. */
const LARGEST_BODY = 30 * 1024 * 1024;

export interface SimulatorOptions {
  /** Folder of the built app, served beside the service. */
  appFolder?: string;
  /** Where the clock begins; without it the clock shows the real time. */
  now?: Date;
  /** Password of all accounts, "demo" when not given. */
  password?: string;
  /** Gets a line for each request that nobody could answer. */
  log?: (line: string) => void;
}

export interface Simulator {
  /** Port 0 takes a free one. */
  listen(port: number, host?: string): Promise<void>;
  close(): Promise<void>;
  /** Such as "http://127.0.0.1:4300". */
  readonly address: string;
  /** The world since the last reset. */
  readonly world: World;
}

export function createSimulator(options: SimulatorOptions = {}): Simulator {
  const { appFolder, now, password = 'demo', log = () => undefined } = options;
  const simulation = new Simulation(password, now);
  const server = fastify({
    bodyLimit: LARGEST_BODY,
    forceCloseConnections: true,
    rewriteUrl: ({ url = '/' }) => normalizeUrl(url),
    ajv: { customOptions: { removeAdditional: false, coerceTypes: false } },
  });
  server.addHook('onRequest', async ({ hostname }) => {
    if (!isOwnHost(hostname)) throw new Refusal(403, `the simulator has no name such as "${hostname}"`);
  });
  readBodies(server);
  void server.register(cookie);
  void server.register(async (control) => serveControl(control, simulation), { prefix: '/_sim' });
  void server.register(async (cloud) => serveCloud(cloud, simulation, { appFolder, log }));

  return {
    async listen(port, host = '127.0.0.1') {
      await server.listen({ port, host });
    },
    close: () => server.close(),
    get address() {
      const { address, family, port } = server.server.address() as AddressInfo;
      return `http://${family === 'IPv6' ? `[${address}]` : address}:${port}`;
    },
    get world() {
      return simulation.world;
    },
  };
}

/** A web page can lead a name of its own to this machine: the simulator would be that page's server, and do as it says. */
function isOwnHost(hostname: string): boolean {
  return hostname === 'localhost' || isIP(hostname.replace(/^\[(.*)\]$/, '$1')) !== 0;
}
