// Needs nothing but Node itself: what uses it runs before anything is installed.
import { spawn } from 'node:child_process';
import { delimiter, join } from 'node:path';
import process from 'node:process';

process.chdir(join(import.meta.dirname, '..'));

const env = {
  ...process.env,
  PATH: [join(process.cwd(), 'node_modules', '.bin'), process.env.PATH].join(delimiter),
  NG_CLI_ANALYTICS: 'false',
  // A third of the files, and fewer bytes, up to the first screen.
  NG_BUILD_OPTIMIZE_CHUNKS: 'true',
};

/** Starts a program of the machine or of an installed package. `ended` gives its exit code. */
export function start(program, ...args) {
  const child = spawn(program, args, { stdio: 'inherit', env, shell: process.platform === 'win32' });
  // Who ends this program ends what it runs.
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => child.kill(signal));
  const ended = new Promise((resolve) => {
    child.on('error', () => resolve(127));
    child.on('exit', (code) => resolve(code ?? 1));
  });
  return { child, ended };
}

/** Runs a program to its end. When it fails, this one ends with its exit code. */
export async function run(program, ...args) {
  const code = await start(program, ...args).ended;
  if (code !== 0) process.exit(code);
}
