// @vitest-environment jsdom
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeAll, describe, expect, it } from 'vitest';
import { settingsFor } from '../simulator/settings';

const read = (file: string) => readFileSync(file, 'utf8');
const json = (file: string) => JSON.parse(read(file));

/**
 * DOMParser doesn't throw on malformed XML but returns a document with a parsererror element.
 * Comparing its text puts the parser's message into the failure.
 */
function xml(file: string): Document {
  const document = new DOMParser().parseFromString(read(file), 'application/xml');
  expect(document.querySelector('parsererror')?.textContent).toBeUndefined();
  return document;
}

/**
 * One line for each file, with its path and digest, so a file that was added, lost or moved shows
 * as well as a changed one. Sorted, so that the order of reading doesn't matter.
 */
const digestOf = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .sort()
    .map((file) => `${file} ${createHash('sha1').update(readFileSync(file)).digest('hex')}`);

// It replaces android/ and ios/, in which a developer may be at work.
describe.runIf(process.env['CI'])("the phones' projects", () => {
  const given = mkdtempSync(join(tmpdir(), 'phone-'));
  // With piped output a good run stays quiet, while a failing one throws and fails the test.
  const make = () => execFileSync('npx', ['tsx', 'tools/phone.ts', join(given, 'settings.json')], { stdio: 'pipe' });

  beforeAll(() => {
    writeFileSync(join(given, 'settings.json'), JSON.stringify(settingsFor('https://cloud.example.com')));
    // Must lie beside the settings, where tools/phone.ts looks for it. Its content isn't read
    // there, so an empty object will do. Without it, the push plug-in would be struck from the
    // Android list compared below.
    writeFileSync(join(given, 'google-services.json'), '{}');
    make();
  });

  it('have all plug-ins of the app', () => {
    const packages = Object.keys(json('package.json').dependencies);
    // A package counts as a plug-in if its package.json has a `capacitor` entry.
    const plugins = packages.filter((name) => json(`node_modules/${name}/package.json`).capacitor);
    expect(plugins).toContain('vantel-wifi-gateway');
    const android = json('android/app/src/main/assets/capacitor.plugins.json') as { pkg: string }[];
    expect(android.map(({ pkg }) => pkg).sort()).toEqual(plugins.sort());
    const iosPlugins = [...read('ios/App/Podfile').matchAll(/pod .*node_modules\/(.+)'/g)].map(([, name]) => name);
    // An iPhone is never asked for its gateway.
    const expected = plugins.filter((name) => name !== 'vantel-wifi-gateway');
    expect(iosPlugins.filter((name) => name !== '@capacitor/ios').sort()).toEqual(expected.sort());
  });

  it('hold the app and its settings', () => {
    // The wrapper's sync fills both folders from dist/phone, so the settings must have been
    // written there before it ran.
    for (const folder of ['android/app/src/main/assets/public', 'ios/App/App/public']) {
      expect(json(`${folder}/settings.json`).servers.europe).toBe('https://cloud.example.com/eu/zpx-server/');
      expect(existsSync(`${folder}/current/main.js`)).toBe(true);
    }
  });

  it('ask for nothing that no screen needs, and say why', () => {
    const manifest = xml('android/app/src/main/AndroidManifest.xml');
    // With `tools:node` an entry instructs the manifest merger, for instance to remove a
    // permission that a library brings, so it isn't counted as a request.
    const asked = [...manifest.querySelectorAll('uses-permission')].filter((one) => !one.hasAttribute('tools:node'));
    // The order counts, too. android.permission.INTERNET is cut down to INTERNET.
    expect(asked.map((one) => one.getAttribute('android:name')!.split('.').pop())).toEqual([
      'INTERNET',
      'POST_NOTIFICATIONS',
      'ACCESS_WIFI_STATE',
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
    ]);
    const reasons = [...xml('ios/App/App/Info.plist').querySelectorAll('key')].filter((key) =>
      key.textContent.endsWith('UsageDescription'),
    );
    expect(reasons.map((key) => key.textContent)).toEqual([
      'NSCameraUsageDescription',
      'NSFaceIDUsageDescription',
      'NSLocationWhenInUseUsageDescription',
      'NSPhotoLibraryAddUsageDescription',
      'NSPhotoLibraryUsageDescription',
    ]);
    // In a property list the value is the element after its key. The pattern wants a capital, at
    // least 20 more characters and a full stop.
    for (const { nextElementSibling: reason } of reasons) expect(reason!.textContent).toMatch(/^[A-Z].{20,}\.$/);
  });

  it('are safe', () => {
    const application = xml('android/app/src/main/AndroidManifest.xml').querySelector('application')!;
    // Android allows backups unless told otherwise, so a missing attribute has to fail here, and
    // does, as null.
    expect(application.getAttribute('android:allowBackup')).toBe('false');
    expect(application.getAttribute('android:usesCleartextTraffic')).toBe('false');
    expect(application.hasAttribute('android:debuggable')).toBe(false);
    // Exceptions to the rule that iOS connects by https would stand under this key.
    expect(read('ios/App/App/Info.plist')).not.toContain('NSAppTransportSecurity');
    // With these the web view would open other pages, and could be looked into from outside.
    for (const file of ['android/app/src/main/assets/capacitor.config.json', 'ios/App/App/capacitor.config.json']) {
      expect(read(file)).not.toMatch(/"server"|webContentsDebuggingEnabled/);
    }
  });

  it('are the same after another run', () => {
    const first = [...digestOf('android'), ...digestOf('ios')];
    // Emptied so that a run which kept existing files would be found out.
    writeFileSync('android/app/src/main/AndroidManifest.xml', '');
    make();
    expect([...digestOf('android'), ...digestOf('ios')]).toEqual(first);
  });
});
