// Installs the packages of the lock file, unless just these are there already.
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import process from 'node:process';
import { run } from './run.mjs';

const mark = 'node_modules/.installed-from';

export async function install() {
  refuseOldNode();
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return;
  console.log('Installing packages …');
  await installLocked();
  writeFileSync(mark, lock);
}

/** Installs just what a lock file says: that of the app, or of the folder that `--prefix` names. */
export function installLocked(...options) {
  return run('npm', 'ci', '--ignore-scripts', '--no-audit', '--no-fund', '--loglevel=error', ...options);
}

function refuseOldNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  const isSupported = major >= 24 || (major === 22 && minor >= 13) || (major === 20 && minor >= 19);
  if (isSupported) return;
  console.error(`Node ${process.versions.node} is too old: 20.19 or later, 22.13 or later, or 24 is needed.`);
  process.exit(1);
}
