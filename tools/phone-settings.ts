// Reads the settings file for a phone's package. Run by itself, it only says what is wrong with the file.
import { readFile } from 'node:fs/promises';
import process from 'node:process';
import { demoAccessCode, settingsFor } from '../simulator/settings';
import type { Settings } from '../src/reference/settings';

export async function readSettings(file: string): Promise<string> {
  const text = await readFile(file, 'utf8');
  try {
    checkSettings(JSON.parse(text));
  } catch (error) {
    throw new Error(`${file}: ${(error as Error).message}`);
  }
  return text;
}

export function hasDemoAccessCode(settings: string): boolean {
  return (JSON.parse(settings) as Settings).developerAccessCode === demoAccessCode;
}

/** What is missing would only be noticed on the phone, and there nothing travels in the clear. */
function checkSettings(settings: unknown): void {
  const given = new Map(valuesOf(settings));
  const samples = valuesOf({ ...settingsFor('https://sample'), analyticsUrl: 'https://sample' });
  const missing = samples.filter(([name]) => typeof given.get(name) !== 'string');
  if (missing.length) throw new Error(`The settings lack ${missing.map(([name]) => name).join(', ')}.`);
  const addresses = samples.filter(([, sample]) => String(sample).startsWith('https:'));
  const unsafe = addresses.filter(([name]) => !/^$|^https:\/\//.test(String(given.get(name))));
  if (unsafe.length) throw new Error(`These must begin with https: ${unsafe.map(([name]) => name).join(', ')}.`);
}

/** Such as "servers.europe" with its address. */
function valuesOf(settings: unknown, path: string[] = []): [string, unknown][] {
  if (!settings || typeof settings !== 'object') return [[path.join('.'), settings]];
  return Object.entries(settings).flatMap(([name, value]) => valuesOf(value, [...path, name]));
}

if (process.argv[1] === import.meta.filename) {
  await readSettings(process.argv[2]!).catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
}
