// `npm run dev`: serves the app like `npm start`, and rebuilds it after every change. Takes --port N.
import { watch } from 'node:fs';
import { mkdir, rm, symlink } from 'node:fs/promises';
import process from 'node:process';
import { addStartPage } from './build.mjs';
import { install } from './install.mjs';
import { start } from './run.mjs';

await install();
await mkdir('dist/app', { recursive: true });
await addStartPage();
// The build of the previous release, as in `npm start`: without it, who signs in to a server of that release is stuck.
await rm('dist/app/previous', { recursive: true, force: true });
await symlink('current', 'dist/app/previous', 'junction');
watch('src/start-page', () => void addStartPage());
const programs = [
  start('ng', 'build', '--watch', '--configuration=development', '--delete-output-path=false'),
  start('tsx', 'watch', 'simulator/start.ts', ...process.argv.slice(2)),
];
const code = await Promise.race(programs.map(({ ended }) => ended));
programs.forEach(({ child }) => child.kill());
process.exit(code);
