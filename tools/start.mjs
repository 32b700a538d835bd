// `npm start`: installs, builds, and serves the app with a cloud service of its own. Takes --port N.
import process from 'node:process';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { run } from './run.mjs';

await install();
await build();
await run('tsx', 'simulator/start.ts', ...process.argv.slice(2));
