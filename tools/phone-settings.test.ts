/*
 * Writes settings to a temporary file and checks how they are refused or read. The bad cases but
 * the first are the simulator's settings with one value spoilt.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { settingsFor } from '../simulator/settings';
import { hasDemoAccessCode, readSettings } from './phone-settings';

const good = settingsFor('https://cloud.example.com');
/**
 * JSON.stringify leaves out a key whose value is undefined, so without an argument the address is
 * missing altogether.
 */
const withEurope = (europe?: string) => JSON.stringify({ ...good, servers: { ...good.servers, europe } });

it.each([
  ['JSON', '{"servers": }'],
  ['lack servers.europe.', withEurope(undefined)],
  ['https: servers.europe.', withEurope('http://eu.example.com/zpx-server/')],
  ['https: servers.europe.', withEurope('eu.example.com/zpx-server/')],
  ['https: analyticsUrl.', JSON.stringify({ ...good, analyticsUrl: 'http://count.example.com' })],
])('refuses settings: %s', async (reason, text) => {
  const file = join(mkdtempSync(join(tmpdir(), 'settings-')), 'settings.json');
  writeFileSync(file, text);
  // Part of the message is enough. The colon before the name and the full stop after it show that
  // no other setting is blamed.
  await expect(readSettings(file)).rejects.toThrow(reason);
  // The same file, mended, is then read.
  writeFileSync(file, JSON.stringify(good));
  expect(JSON.parse(await readSettings(file))).toEqual(good);
});

it('knows the access code of the demo, which no package should have', () => {
  const codes = [good.developerAccessCode, 'another', ''];
  const answers = codes.map((developerAccessCode) =>
    hasDemoAccessCode(JSON.stringify({ ...good, developerAccessCode })),
  );
  expect(answers).toEqual([true, false, false]);
});
