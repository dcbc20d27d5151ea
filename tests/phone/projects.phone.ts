import { execFile, execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, symlinkSync } from 'node:fs';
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
  JPUSH_KEY: 'a-key',
};
const project = mkdtempSync(join(tmpdir(), 'corvida-projects-'));
const read = (path: string) => readFileSync(join(project, path), 'utf8');

/** The projects from which phones' packages are built; building them takes Gradle and Xcode. */
beforeAll(() => {
  const configs = ['app.json', 'app.config.js', 'react-native.config.js', 'package.json'];
  for (const path of [...configs, 'assets', 'src/i18n/system'])
    cpSync(path, join(project, path), { recursive: true });
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'));
  execFileSync('npx', ['expo', 'prebuild', '--no-install'], { cwd: project, env, stdio: 'pipe' });
});

test('the app asks for no permission that it has no use for', () => {
  const asked = [...read('android/app/src/main/AndroidManifest.xml').matchAll(/<uses-permission ([^>]+)>/g)]
    .map(([, permission]) => permission)
    .filter((permission) => !permission.includes('tools:node="remove"'));
  expect(asked.join('\n')).toContain('BLUETOOTH_CONNECT');
  expect(asked.join('\n')).not.toMatch(/SYSTEM_ALERT_WINDOW|READ_MEDIA|RECEIVE_BOOT|CONTACTS/);
});

test('each upload has a number of its own, and Android keeps more than 6 MB of settings', () => {
  const [, android] = /versionCode (\d+)/.exec(read('android/app/build.gradle'))!;
  const [, ios] = /CFBundleVersion<\/key>\s*<string>(\d+)</.exec(read('ios/Corvida/Info.plist'))!;
  expect([android, ios]).toEqual([expect.stringMatching(/\d{5}03$/), android]);
  expect(read('android/gradle.properties')).toMatch(/AsyncStorage_db_size_in_MB=\d{2,}/);
});

test('a key for JPush is where its packages look for it, and an iPhone tells it of its token', () => {
  expect(read('android/app/build.gradle')).toMatch(/defaultConfig \{\s+manifestPlaceholders = .+"a-key"/);
  expect(read('ios/Corvida/Corvida-Bridging-Header.h')).toContain('#import <JPUSHService.h>');
  const [, delegate] = /class AppDelegate: ExpoAppDelegate \{(.+?)^\}/ms.exec(
    read('ios/Corvida/AppDelegate.swift'),
  )!;
  expect(delegate).toMatch(/JPUSHService\.setup\(.+"a-key".+JPUSHService\.registerDeviceToken/s);
});

test('JPush is part of no build without a key', async () => {
  const linked = async (platform: string, JPUSH_KEY: string) => {
    const ask = ['expo-modules-autolinking', 'react-native-config', '--json', '--platform', platform];
    const { stdout } = await promisify(execFile)('npx', ask, { cwd: project, env: { ...env, JPUSH_KEY } });
    return Object.keys(JSON.parse(stdout).dependencies).filter((name) => /jcore|jpush/.test(name));
  };
  const all = ['jcore-react-native', 'jpush-react-native'];
  const builds = [
    linked('android', 'a-key'),
    linked('ios', 'a-key'),
    linked('android', ''),
    linked('ios', ''),
  ];
  expect(await Promise.all(builds)).toEqual([all, all, [], []]);
});

test('an iPhone explains in Chinese what it asks for', () => {
  const chinese = read('ios/Corvida/Supporting/zh-Hans.lproj/InfoPlist.strings');
  const asked = [...read('ios/Corvida/Info.plist').matchAll(/<key>(NS\w+UsageDescription)</g)];
  for (const [, question] of asked)
    expect(chinese).toMatch(new RegExp(`${question} = "[^"]*[\\u4e00-\\u9fff]`));
});
