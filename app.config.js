const { writeFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withDangerousMod,
  withGradleProperties,
} = require('expo/config-plugins');

/** Stores take only what has a higher number than before: that of the version, and the uploads of one version. */
function numberOf(version) {
  const { UPLOAD = '0' } = process.env;
  // A hundredth upload would have the number of the next version.
  if (!/^\d\d?$/.test(UPLOAD)) throw new Error(`UPLOAD is a number up to 99, not "${UPLOAD}"`);
  return version.split('.').reduce((sum, part) => sum * 100 + Number(part), 0) * 100 + Number(UPLOAD);
}

const gradleProperties = {
  // Android's key-value store refuses what goes beyond it; by default, that is 6 MB.
  AsyncStorage_db_size_in_MB: '100',
  // Checking a release runs out of the 512 MB of metaspace that Expo's template allows.
  'org.gradle.jvmargs': '-Xmx4096m -XX:MaxMetaspaceSize=1024m',
};

const withOwnGradleProperties = (config) =>
  withGradleProperties(config, (gradle) => {
    const others = gradle.modResults.filter(({ key }) => !(key in gradleProperties));
    const own = Object.entries(gradleProperties).map(([key, value]) => ({ type: 'property', key, value }));
    gradle.modResults = [...others, ...own];
    return gradle;
  });

/**
 * Calls never share the screen. Google Play believes that the service for it starts with the phone, since notifications
 * bring a receiver that does, and holds the release back.
 */
const withoutScreenSharing = (config) =>
  withAndroidManifest(config, (android) => {
    const { modResults } = android;
    AndroidConfig.Manifest.ensureToolsAvailable(modResults);
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(modResults);
    const name = 'com.oney.WebRTCModule.MediaProjectionService';
    application.service = [
      ...(application.service ?? []).filter(({ $ }) => $['android:name'] !== name),
      { $: { 'android:name': name, 'tools:node': 'remove' } },
    ];
    return android;
  });

/** JPush's packages look for the key where this puts it, and `react-native.config.js` links them only then. */
const withJpush = (config) => {
  const key = process.env.JPUSH_KEY;
  return key ? withJpushOnAndroid(withJpushOnIphones(config, key), key) : config;
};

const withJpushOnAndroid = (config, key) => {
  const { package: name } = config.android;
  const places = `manifestPlaceholders = [JPUSH_PKGNAME: "${name}", JPUSH_APPKEY: "${key}", JPUSH_CHANNEL: "store"]`;
  return withAppBuildGradle(config, (gradle) => {
    const { contents } = gradle.modResults;
    gradle.modResults.contents = contents.replace(/defaultConfig \{/, `$&\n        ${places}`);
    return gradle;
  });
};

/**
 * All that JPush needs of an iPhone is its token at Apple; `expo-notifications` does the rest. There is a token only
 * when the app has asked for one: nothing is told to JPush before the member has agreed.
 */
const withJpushOnIphones = (config, key) => {
  const withHeader = withDangerousMod(config, [
    'ios',
    (ios) => {
      const { platformProjectRoot, projectName } = ios.modRequest;
      const header = join(platformProjectRoot, projectName, `${projectName}-Bridging-Header.h`);
      writeFileSync(header, '#import <JPUSHService.h>\n');
      return ios;
    },
  ]);
  return withAppDelegate(withHeader, (delegate) => {
    const { contents } = CodeGenerator.mergeContents({
      src: delegate.modResults.contents,
      newSrc: tokenForJpush(key),
      tag: 'jpush',
      anchor: /class AppDelegate: ExpoAppDelegate\b/,
      offset: 1,
      comment: '//',
    });
    delegate.modResults.contents = contents;
    return delegate;
  });
};

const tokenForJpush = (key) => `
  private lazy var startJpush: Void = {
#if DEBUG
    let isProduction = false
#else
    let isProduction = true
#endif
    JPUSHService.setup(withOption: nil, appKey: "${key}", channel: "store", apsForProduction: isProduction)
  }()

  public override func application(
    _ application: UIApplication,
    didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
  ) {
    _ = startJpush
    JPUSHService.registerDeviceToken(deviceToken)
    super.application(application, didRegisterForRemoteNotificationsWithDeviceToken: deviceToken)
  }
`;

/** What `app.json` can't say. */
module.exports = ({ config }) =>
  withJpush(
    withoutScreenSharing(
      withOwnGradleProperties({
        ...config,
        ios: { ...config.ios, buildNumber: String(numberOf(config.version)) },
        android: {
          ...config.android,
          versionCode: numberOf(config.version),
          googleServicesFile: process.env.GOOGLE_SERVICES,
        },
      }),
    ),
  );
