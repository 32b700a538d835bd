/*
 * Starts the simulator from the command line and prints its address and accounts. The port comes
 * from --port, then PORT, then 4300. Any failure on the way ends as one message and exit code 1.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { isLoopback } from './loopback';
import { createSimulator } from './server';

const appFolder = join(import.meta.dirname, '..', 'dist', 'app');

async function start(): Promise<void> {
  const { values } = parseArgs({ options: { port: { type: 'string' }, host: { type: 'string' } } });
  const port = values.port ?? process.env['PORT'] ?? '4300';
  const host = values.host ?? '127.0.0.1';
  // An empty variable counts as none, so it can't open the simulator to others with an empty
  // password.
  const password = process.env['DEMO_PASSWORD'] || undefined;
  if (!isLoopback(host) && !password) {
    throw new Error(`Others can reach ${host}: set DEMO_PASSWORD to a password of your own first.`);
  }

  const simulator = createSimulator({ appFolder, password, log: console.log });
  await simulator.listen(Number(port), host).catch((error: NodeJS.ErrnoException) => {
    throw error.code === 'EADDRINUSE' ? new Error(`Port ${port} is in use: choose another one with --port.`) : error;
  });

  // Asked only after listening: with port 0 the real port is not known before.
  console.log(`Vantel Cloud: ${simulator.address}`);
  if (!existsSync(join(appFolder, 'index.html'))) console.log('The app is not built yet: run "npm run build".');
  console.log(`\nAccounts, all with the password ${password ? 'of DEMO_PASSWORD' : '"demo"'}:`);
  for (const { username, shows } of simulator.world.accounts) console.log(`  ${username.padEnd(18)}${shows}`);
}

start().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
