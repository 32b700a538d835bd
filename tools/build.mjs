// Builds the app into dist/app: the start page, the current build, and that of the previous release beside it.
import { cp } from 'node:fs/promises';
import { install } from './install.mjs';
import { run } from './run.mjs';

export async function build() {
  await run('ng', 'build', '--progress=false');
  await addStartPage();
  // There is no earlier release yet: a copy of the current build takes its place.
  await cp('dist/app/current', 'dist/app/previous', { recursive: true });
}

export async function addStartPage() {
  await cp('src/start-page', 'dist/app', { recursive: true });
}

if (process.argv[1] === import.meta.filename) {
  await install();
  await build();
}
