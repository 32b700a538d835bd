// `npm run phone -- settings.json`: builds the app, and makes the projects of which its packages for phones are built.
import process from 'node:process';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { run } from './run.mjs';

const [settingsFile] = process.argv.slice(2);
if (!settingsFile) {
  console.error('Name the file with the addresses of your servers: npm run phone -- settings.json');
  process.exit(1);
}
await install();
// A mistake there is told before the build, not after it.
await run('tsx', 'tools/phone-settings.ts', settingsFile);
await build();
await run('tsx', 'tools/phone.ts', settingsFile);
