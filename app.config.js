const { writeFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  CodeGenerator,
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

/** Android's key-value store refuses what goes beyond it; by default, that is 6 MB. */
const withRoomForSettings = (config) =>
  withGradleProperties(config, (gradle) => {
    gradle.modResults.push({ type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '100' });
    return gradle;
  });

/** JPush's packages find the key there; `react-native.config.js` leaves them out of builds that have none. */
const withJpush = (config) => {
  const key = process.env.JPUSH_KEY;
  return key ? withJpushOnAndroid(withJpushOnIphones(config, key), key) : config;
};

const withJpushOnAndroid = (config, key) => {
  const places = `manifestPlaceholders = [JPUSH_APPKEY: "${key}", JPUSH_CHANNEL: "store"]`;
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
      anchor: /class AppDelegate: ExpoAppDelegate \{/,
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
    withRoomForSettings({
      ...config,
      ios: { ...config.ios, buildNumber: String(numberOf(config.version)) },
      android: {
        ...config.android,
        versionCode: numberOf(config.version),
        googleServicesFile: process.env.GOOGLE_SERVICES,
      },
    }),
  );
