// Builds the app into dist/app: the start page, the current build, and that of the previous release beside it.
import { cp, readFile, rm, writeFile } from 'node:fs/promises';
import { install } from './install.mjs';
import { run } from './run.mjs';

const FIRST_SCREEN = 'src/screens/account/login/login.ts';

export async function build() {
  await run('ng', 'build', '--progress=false', '--stats-json');
  const stats = 'dist/app/stats.json';
  const firstFiles = ['texts/en.json', ...scriptsOf(FIRST_SCREEN, JSON.parse(await readFile(stats, 'utf8')))];
  await rm(stats);
  // There is no earlier release yet: a copy of the current build takes its place.
  await cp('dist/app/current', 'dist/app/previous', { recursive: true });
  await addStartPage({ 'current/': firstFiles, 'previous/': firstFiles });
}

/** `firstFiles` names for each build what its first screen needs besides `main.js`: the start page asks for all at once. */
export async function addStartPage(firstFiles = {}) {
  await cp('src/start-page', 'dist/app', { recursive: true });
  await writeFile('dist/app/first-files.js', `window.firstFiles = ${JSON.stringify(firstFiles)};\n`);
}

/** The script that holds a source file, and all that it imports. */
function scriptsOf(source, { outputs }) {
  const scripts = new Set(Object.keys(outputs).filter((name) => source in outputs[name].inputs));
  if (!scripts.size) throw new Error(`No script holds ${source}`);
  // A set also gives what is added on the way.
  for (const name of scripts) {
    for (const { kind, path } of outputs[name].imports) if (kind === 'import-statement') scripts.add(path);
  }
  return [...scripts].filter((name) => name !== 'main.js');
}

if (process.argv[1] === import.meta.filename) {
  await install();
  await build();
}
