import { execFile } from 'node:child_process';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { beforeAll, expect, test } from 'vitest';

const env = {
  ...process.env,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_GIT_STATUS: '1',
  UPLOAD: '3',
  JPUSH_KEY: '',
  GOOGLE_SERVICES: '',
};

/** Runs a command with `npx` in a project's folder, and returns what it prints. */
async function runNpx(folder: string, command: string, more = {}): Promise<string> {
  const options = { cwd: folder, env: { ...env, ...more } };
  return (await promisify(execFile)('npx', command.split(' '), options)).stdout;
}

/** Generates the native projects for Android and iOS. Building them would take Gradle and Xcode. */
async function prebuild(settings: { JPUSH_KEY?: string; GOOGLE_SERVICES?: string }) {
  const folder = mkdtempSync(join(tmpdir(), 'corvida-projects-'));
  const configs = ['app.json', 'app.config.js', 'react-native.config.js', 'package.json'];
  for (const path of [...configs, 'assets', 'native', 'src/i18n/system'])
    cpSync(path, join(folder, path), { recursive: true });
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
  writeFileSync(join(folder, 'google.json'), '{}');
  await runNpx(folder, 'expo prebuild --no-install', settings);
  return { folder, read: (path: string) => readFileSync(join(folder, path), 'utf8') };
}

type Projects = Awaited<ReturnType<typeof prebuild>>;
/** The projects of a build without JPush: its pushes come from Google and Apple. */
let plain: Projects;
let withJpush: Projects;

beforeAll(async () => {
  [plain, withJpush] = await Promise.all([
    prebuild({ GOOGLE_SERVICES: 'google.json' }),
    prebuild({ JPUSH_KEY: 'a-key' }),
  ]);
});

/**
 * Lists the modules that Gradle and CocoaPods link. Both run this command during a build, when JPush's key is
 * no longer in the environment: the list must not depend on the key.
 */
const linked = async (folder: string, list: string, platform: string) =>
  runNpx(folder, `expo-modules-autolinking ${list} --json --platform ${platform}`);

/** The folders with the sources of all modules that Gradle links. */
async function androidModules({ folder }: Projects): Promise<string[]> {
  const lists = await Promise.all(
    ['react-native-config', 'resolve'].map((list) => linked(folder, list, 'android')),
  );
  return [...lists.join().matchAll(/"sourceDir": *"([^"]+)"/g)].map(([, module]) => module);
}

/** Gradle merges the project's manifest with those of all modules that it links. */
async function mergedManifest(projects: Projects) {
  const own = projects.read('android/app/src/main/AndroidManifest.xml');
  const theirs = (await androidModules(projects))
    .map((module) => join(module, 'src/main/AndroidManifest.xml'))
    .filter(existsSync)
    .map((path) => readFileSync(path, 'utf8'));
  const elements = [own, ...theirs].join().match(/<(uses-permission|service)\b[^>]+/g)!;
  const removed = [...own.matchAll(/([\w]+)" tools:node="remove"/g)].map(([, name]) => name);
  return elements.filter((element) => !removed.some((name) => element.includes(`.${name}"`))).join('\n');
}

test('the Android manifest has no permission without a use, and no service that Google Play would reject', async () => {
  const manifest = await mergedManifest(withJpush);
  expect(manifest).toContain('BLUETOOTH_CONNECT');
  expect(manifest).not.toMatch(
    /SYSTEM_ALERT_WINDOW|READ_MEDIA|RECEIVE_BOOT|CONTACTS|PHONE_STATE|FOREGROUND_SERVICE/,
  );
  expect(manifest).toContain('JPUSH_MESSAGE'); // comes from the manifest of a module
  expect(manifest).not.toMatch(/foregroundServiceType="(?!location")/);
});

test('React Native can list the methods of all modules on Android 7', async () => {
  // React Native finds the methods by reflection, which throws when a signature names a class that the
  // phone's Android lacks. The import of the module then fails, and with it all code for signed-in members.
  const newerClass = /\b(AudioFocusRequest|NotificationChannel|VibrationEffect)\b/;
  const sources = (await androidModules(withJpush)).flatMap((module) =>
    readdirSync(module, { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.(java|kt)$/.test(file))
      .map((file) => readFileSync(join(module, file), 'utf8')),
  );
  const modules = sources.filter((source) => source.includes('@ReactMethod'));
  expect(modules.length).toBeGreaterThan(3);
  const signatures = modules.flatMap(
    (source) => source.match(/\b(public|protected|private|fun) [^;={}()]*\([^;{}]*?\)/g) ?? [],
  );
  expect(signatures.filter((signature) => newerClass.test(signature))).toEqual([]);
});

test('each upload has a new build number, and AsyncStorage on Android holds more than 6 MB', () => {
  const [, android] = /versionCode (\d+)/.exec(plain.read('android/app/build.gradle'))!;
  const [, ios] = /CFBundleVersion<\/key>\s*<string>(\d+)</.exec(plain.read('ios/Corvida/Info.plist'))!;
  expect([android, ios]).toEqual([expect.stringMatching(/\d{5}03$/), android]);
  expect(plain.read('android/gradle.properties')).toMatch(/AsyncStorage_db_size_in_MB=\d{2,}/);
});

test('Xcode knows the type of each file, or it would leave code out of the app', () => {
  expect(plain.read('ios/Corvida.xcodeproj/project.pbxproj')).not.toContain('undefined');
});

test('the iOS app uses a scene delegate, with JPush and without', () => {
  for (const { read } of [plain, withJpush]) {
    expect(read('ios/Corvida/Info.plist')).toMatch(
      /UIApplicationSceneManifest.+UISceneDelegateClassName<\/key>\s*<string>EXExpoAppSceneDelegate</s,
    );
    const delegate = read('ios/Corvida/AppDelegate.swift');
    expect(delegate).toMatch(/class AppDelegate: .+ExpoReactNativeFactoryProvider/);
    expect(delegate).not.toContain('startReactNative'); // the scene delegate starts React Native
  }
});

test('a tap on a push from Google starts an activity that passes its details on to expo-notifications', () => {
  // Google's service starts the app's launch activity. Android prefers an activity of the category INFO.
  const activities = plain
    .read('android/app/src/main/AndroidManifest.xml')
    .match(/<activity .+?<\/activity>/gs)!;
  const started = activities.find((activity) => activity.includes('category.INFO'))!;
  expect(started).toMatch(/android:exported="true".+action\.MAIN"/s);
  const [, name] = /android:name="\.(\w+)"/.exec(started)!;
  const code = plain.read(`android/app/src/main/java/club/corvida/app/${name}.kt`);
  expect(code).toMatch(new RegExp(`^package club\\.corvida\\.app$.+^class ${name} `, 'ms'));

  const [, method] = /NotificationManager\.(\w+)\(details\)/.exec(code)!;
  const library = 'node_modules/expo-notifications/android/src/main/java/expo/modules/notifications';
  const manager = readFileSync(`${library}/notifications/NotificationManager.kt`, 'utf8');
  expect(manager).toContain(`fun ${method}(extras: Bundle)`);
});

test('the iOS app starts with an app object of its own', () => {
  const [, name] = /NSPrincipalClass<\/key>\s*<string>(\w+)</.exec(plain.read('ios/Corvida/Info.plist'))!;
  expect(plain.read(`ios/Corvida/${name}.m`)).toContain(`@implementation ${name}`);
  expect(plain.read('ios/Corvida.xcodeproj/project.pbxproj')).toContain(`${name}.m in Sources`);
});

test("both projects contain JPush's key, and the iOS app passes its push token on to JPush", () => {
  const { read } = withJpush;
  expect(read('android/app/build.gradle')).toMatch(/defaultConfig \{\s+manifestPlaceholders = .+"a-key"/);
  expect(read('ios/Corvida/Corvida-Bridging-Header.h')).toContain('#import <JPUSHService.h>');
  const [, delegate] = /class AppDelegate: ExpoAppDelegate\b.*? \{(.+?)^\}/ms.exec(
    read('ios/Corvida/AppDelegate.swift'),
  )!;
  expect(delegate).toMatch(/JPUSHService\.setup\(.+"a-key".+JPUSHService\.registerDeviceToken/s);
});

test('JPush is linked only when the project was generated with its key', async () => {
  const jpushIn = async ({ folder }: Projects, platform: string) => {
    const { dependencies } = JSON.parse(await linked(folder, 'react-native-config', platform));
    return Object.keys(dependencies).filter((name) => /jcore|jpush/.test(name));
  };
  const all = ['jcore-react-native', 'jpush-react-native'];
  const builds = [withJpush, plain].flatMap((projects) => [
    jpushIn(projects, 'android'),
    jpushIn(projects, 'ios'),
  ]);
  expect(await Promise.all(builds)).toEqual([all, all, [], []]);
});

test('the advertising id is linked on Android only: an iPhone would ask the member for permission', async () => {
  const lists = ['android', 'apple'].map((platform) => linked(plain.folder, 'resolve', platform));
  const tells = (await Promise.all(lists)).map((list) => list.includes('expo-tracking-transparency'));
  expect(tells).toEqual([true, false]);
  expect(plain.read('ios/Corvida/Info.plist')).not.toContain('NSUserTrackingUsageDescription');
});

test('the iOS project explains every permission in both languages', () => {
  const [chinese, english] = ['zh-Hans', 'en'].map((language) =>
    plain.read(`ios/Corvida/Supporting/${language}.lproj/InfoPlist.strings`),
  );
  const asked = [
    ...plain.read('ios/Corvida/Info.plist').matchAll(/<key>(NS\w+UsageDescription)<\/key>\s*<string>(.+?)</g),
  ];
  expect(asked.map(([, permission]) => permission)).toContain('NSMotionUsageDescription');
  for (const [, permission, sentence] of asked) {
    expect(chinese).toMatch(new RegExp(`${permission} = "[^"]*[\\u4e00-\\u9fff]`));
    expect(english).toContain(`${permission} = "${sentence}"`);
  }
});
