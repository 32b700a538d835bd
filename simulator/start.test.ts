/*
 * Runs the start script as a process of its own and judges it by its printed output and by how
 * fast it ends. A run that gets as far as listing the accounts is interrupted from here; one that
 * fails early ends by itself.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';

import { expect, it } from 'vitest';

import { createSimulator } from './server';

/** Runs until it ends by itself, or until it has named its accounts and gets a Ctrl-C. */
async function start(args: string[], password = ''): Promise<{ output: string; milliseconds: number }> {
  // DEMO_PASSWORD is set in every run, so that a value from the tester's own environment can't
  // reach the child.
  const child = spawn(process.execPath, ['--import', 'tsx', join(import.meta.dirname, 'start.ts'), ...args], {
    env: { ...process.env, DEMO_PASSWORD: password },
  });
  let output = '';
  let interrupted = performance.now();
  for (const stream of [child.stdout, child.stderr]) {
    stream.on('data', (data) => {
      output += data;
      // Looks at all output so far, because a chunk may end in the middle of a name.
      if (!output.includes('larry@example.com')) return;
      interrupted = performance.now();
      child.kill('SIGINT');
    });
  }
  // Unlike "exit", "close" waits until both streams have ended, so no output is missing.
  await once(child, 'close');
  return { output, milliseconds: performance.now() - interrupted };
}

it('names its address and accounts, and Ctrl-C ends it at once', async () => {
  const { output, milliseconds } = await start(['--port', '0']);
  expect(output).toMatch(/http:\/\/127\.0\.0\.1:\d+\n/);
  expect(output).toMatch(/anna@example\.com +\w/);
  expect(output).toContain('"demo"');
  expect(milliseconds).toBeLessThan(10_000);
});

it('has one line to say about a port in use', async () => {
  const other = createSimulator();
  await other.listen(0);
  const { output } = await start(['--port', new URL(other.address).port]);
  await other.close();
  // The dot matches no line break, so this allows a single line and no stack trace.
  expect(output).toMatch(/^Port \d+ is in use.*--port.*\n$/);
});

it('lets others in only with a password of its own', async () => {
  expect((await start(['--host', '0.0.0.0', '--port', '0'])).output).toMatch(/^.*DEMO_PASSWORD.*\n$/);
  const { output } = await start(['--host', '0.0.0.0', '--port', '0'], 'long secret');
  expect(output).toContain('anna@example.com');
  expect(output).not.toContain('long secret');
});
