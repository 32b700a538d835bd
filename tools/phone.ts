// Makes android/ and ios/ anew: the wrapper's projects, the files of phone/ laid over them, and in them the built app with its
// settings. Takes the settings file. A google-services.json beside it brings push notifications to Android.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { cp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import process from 'node:process';
import { installLocked } from './install.mjs';
import { hasDemoAccessCode, readSettings } from './phone-settings';

const isNodeNewEnough = Number(process.versions.node.split('.')[0]) >= 22;
const webFolder = 'dist/phone';
const androidApp = 'android/app';
const androidResources = `${androidApp}/src/main/res`;
const iosApp = 'ios/App';

try {
  await makeProjects(process.argv[2]!);
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}

async function makeProjects(settingsFile: string): Promise<void> {
  const settings = await readSettings(settingsFile);
  await installLocked('--prefix=phone', ...(isNodeNewEnough ? ['--omit=optional'] : []));

  console.log('Making android/ and ios/ …');
  await Promise.all([webFolder, 'android', 'ios'].map((folder) => rm(folder, { recursive: true, force: true })));
  // Without the app in its folder these two only lay out the projects: what they fetch depends on our files.
  wrap('add', 'android');
  // The bar code scanner comes by CocoaPods alone.
  wrap('add', 'ios', '--packagemanager=CocoaPods');
  await layOurFilesOver();

  await cp('dist/app', webFolder, { recursive: true });
  await writeFile(join(webFolder, 'settings.json'), settings);
  wrap('sync');
  await addFirebase(join(dirname(settingsFile), 'google-services.json'));
  if (hasDemoAccessCode(settings)) {
    console.warn(`${settingsFile} has the developerAccessCode of the demo, which works in the package, too: empty it.`);
  }
  console.log('Open android/ in Android Studio.');
  const hasPods = existsSync(`${iosApp}/Pods`);
  console.log(hasPods ? `Open ${iosApp}/App.xcworkspace in Xcode.` : 'For Xcode, run this on a Mac with CocoaPods.');
}

/** Runs the wrapper's own command. It says nothing unless it fails. */
function wrap(...args: string[]): void {
  const node = isNodeNewEnough ? process.execPath : 'phone/node_modules/.bin/node';
  if (!existsSync(node)) throw new Error('Node 22 or later is needed.');
  // On a build server it asks nothing, and tells its makers nothing.
  const env = { ...process.env, CI: 'true' };
  const { status, stdout, stderr } = spawnSync(node, ['phone/node_modules/@capacitor/cli/bin/capacitor', ...args], {
    env,
    encoding: 'utf8',
  });
  // Where it can't copy the app, it only says so, and ends as if all were well.
  if (status !== 0 || stdout.includes('[error]')) throw new Error(stdout + stderr);
}

async function layOurFilesOver(): Promise<void> {
  const resources = await readdir(androidResources);
  const samplePictures = resources.filter((name) => /^(drawable|mipmap)/.test(name));
  await Promise.all(samplePictures.map((name) => rm(join(androidResources, name), { recursive: true })));
  await rm(`${iosApp}/App/Assets.xcassets`, { recursive: true });
  await cp('phone/android', 'android', { recursive: true });
  await cp('phone/ios', 'ios', { recursive: true });

  const { version } = JSON.parse(await readFile('package.json', 'utf8')) as { version: string };
  // The stores want a higher number for each version.
  const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);
  const build = major * 10_000 + minor * 100 + patch;
  // The in-app browser asks for Android 8, the app's scripts for the web view of iOS 16.4.
  await edit('android/variables.gradle', { 'minSdkVersion = 24': 'minSdkVersion = 26' });
  await edit(`${androidApp}/build.gradle`, {
    'versionCode 1': `versionCode ${build}`,
    'versionName "1.0"': `versionName "${version}"`,
  });
  await edit(`${iosApp}/Podfile`, { "platform :ios, '15.0'": "platform :ios, '16.4'" });
  // Xcode packs only what its project lists.
  const privacyInfo = 'A10000000000000000000001';
  const packedPrivacyInfo = 'A10000000000000000000002';
  await edit(`${iosApp}/App.xcodeproj/project.pbxproj`, {
    '/* Begin PBXBuildFile section */': `/* Begin PBXBuildFile section */
      ${privacyInfo} = {isa = PBXFileReference; lastKnownFileType = text.xml; path = PrivacyInfo.xcprivacy; sourceTree = "<group>"; };
      ${packedPrivacyInfo} = {isa = PBXBuildFile; fileRef = ${privacyInfo}; };`,
    '/* public */,': `/* public */, ${privacyInfo},`,
    '/* public in Resources */,': `/* public in Resources */, ${packedPrivacyInfo},`,
    'CURRENT_PROJECT_VERSION = 1;': `CURRENT_PROJECT_VERSION = ${build};`,
    'MARKETING_VERSION = 1.0;': `MARKETING_VERSION = ${version};`,
    'IPHONEOS_DEPLOYMENT_TARGET = 15.0;': 'IPHONEOS_DEPLOYMENT_TARGET = 16.4;',
    'INFOPLIST_FILE = App/Info.plist;':
      'CODE_SIGN_ENTITLEMENTS = App/App.entitlements; INFOPLIST_FILE = App/Info.plist;',
  });
}

async function edit(file: string, changes: Record<string, string>): Promise<void> {
  let text = await readFile(file, 'utf8');
  for (const [from, to] of Object.entries(changes)) {
    if (!text.includes(from)) throw new Error(`${file} has no "${from}" any more.`);
    text = text.replaceAll(from, to);
  }
  await writeFile(file, text);
}

/** Without Firebase, the plug-in for push notifications would end the app when it is first asked for something. */
async function addFirebase(file: string): Promise<void> {
  if (existsSync(file)) return cp(file, `${androidApp}/google-services.json`);
  const list = `${androidApp}/src/main/assets/capacitor.plugins.json`;
  const plugins = JSON.parse(await readFile(list, 'utf8')) as { pkg: string }[];
  await writeFile(list, JSON.stringify(plugins.filter(({ pkg }) => pkg !== '@capacitor/push-notifications')));
  console.log(`There is no ${file}: the Android app will get no push notifications.`);
}
