// `npm test`: every check of the project, as a newcomer's machine and the build server run them.
import process from 'node:process';
import { build } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { install } from './install.mjs';
import { run, start } from './run.mjs';

await install();
await needChromium();
await step('Lint', () => run('eslint', '.', '--max-warnings=0'));
await step('Formats', () => run('prettier', '--check', '--log-level=warn', '.'));
await step('Types', () => run('tsc', '-p', 'tsconfig.node.json', '--noEmit'));
await step('Build', build);
await step('Unit tests', () => run('ng', 'test', '--watch=false'));
await step('Simulator tests', () => run('vitest', 'run', '--config', 'vitest.simulator.config.ts'));
// On a busy machine one of hundreds may trip: it gets a second chance here, and the report names it.
await step('Journeys', () => run('playwright', 'test', '--retries=1'));
console.log('\nAll checks passed.');

async function step(name, work) {
  console.log(`\n── ${name}`);
  await work();
}

async function needChromium() {
  if (findChromium()) return;
  if (process.getuid?.() === 0 && (await start('apt-get', '--version').ended) === 0) {
    await run('apt-get', 'update', '-qq');
    await run('apt-get', 'install', '-y', '-qq', 'chromium');
    return;
  }
  console.error('The journeys need Chromium: install it, or name its program in CHROMIUM_PATH.');
  process.exit(1);
}
