const { copyFileSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  AndroidConfig,
  CodeGenerator,
  IOSConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withDangerousMod,
  withGradleProperties,
  withInfoPlist,
  withXcodeProject,
} = require('expo/config-plugins');

/**
 * The build number: the version, then `UPLOAD`, which counts the uploads of one version. The stores accept a
 * build only when its number is higher than that of the last one.
 */
function buildNumberOf(version) {
  const { UPLOAD = '0' } = process.env;
  // The hundredth upload would get the number of the next version.
  if (!/^\d\d?$/.test(UPLOAD)) throw new Error(`UPLOAD is a number up to 99, not "${UPLOAD}"`);
  return version.split('.').reduce((sum, part) => sum * 100 + Number(part), 0) * 100 + Number(UPLOAD);
}

const gradleProperties = {
  // AsyncStorage on Android rejects writes beyond this size. The default is 6 MB.
  AsyncStorage_db_size_in_MB: '100',
  // Lint, which checks every release build, needs more metaspace than the 512 MB of Expo's template.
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
 * Removes the WebRTC library's service for sharing the screen, which calls never do. Google Play would hold
 * the release back because of it: notifications add a receiver that runs when the phone starts, and Play
 * assumes that this receiver starts the service.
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

/**
 * Keeps the app upright on tablets and unfolded phones, too. From Android 16 on, they ignore `orientation`
 * unless the app has this property: photos would become narrow strips, and each turn would restart the app.
 */
const withUprightTablets = (config) =>
  withAndroidManifest(config, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    application.property = [{ $: { 'android:name': name, 'android:value': 'true' } }];
    return android;
  });

/**
 * Keeps the app running when the phone is folded, or a Bluetooth keyboard connects. For a change that isn't
 * listed here, Android replaces the app's window: the app restarts, even during a call.
 */
const withLastingWindow = (config) =>
  withAndroidManifest(config, (android) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(android.modResults);
    const changes = new Set(activity['android:configChanges'].split('|')).add('density').add('navigation');
    activity['android:configChanges'] = [...changes].join('|');
    return android;
  });

/**
 * Lets Google Play offer the app to tablets without a rear camera, and to cheap phones whose camera has no
 * autofocus. Play takes the permission for the camera to mean that the app can't do without these.
 */
const withoutNeededCamera = (config) =>
  withAndroidManifest(config, (android) => {
    const names = ['android.hardware.camera', 'android.hardware.camera.autofocus'];
    android.modResults.manifest['uses-feature'] = names.map((name) => ({
      $: { 'android:name': name, 'android:required': 'false' },
    }));
    return android;
  });

/** Makes `native/SceneApplication.m` the class of the iOS app object; that file says what it is for. */
const withSceneApplication = (config) => {
  const name = 'SceneApplication';
  const contents = readFileSync(join(__dirname, `native/${name}.m`), 'utf8');
  const file = { filePath: `${name}.m`, contents, overwrite: true };
  return withInfoPlist(IOSConfig.XcodeProjectFile.withBuildSourceFile(config, file), (plist) => {
    plist.modResults.NSPrincipalClass = name;
    return plist;
  });
};

/**
 * Leaves out the property `explicitFileType = undefined`, which Expo writes for each file that it adds to the
 * Xcode project. An Xcode that obeyed it wouldn't compile `SceneApplication.m`, and the app would end at launch.
 */
const withoutUndefinedFileTypes = (config) =>
  withXcodeProject(config, (xcode) => {
    for (const file of Object.values(xcode.modResults.pbxFileReferenceSection()))
      if (file.explicitFileType === undefined) delete file.explicitFileType;
    return xcode;
  });

/**
 * Has taps on notifications start `native/PushTapActivity.kt`; that file says what it is for. Google's push
 * service starts the app's activity of the category INFO. Only if there is none, it starts the same activity
 * as the app's icon.
 */
const withPushTaps = (config) => {
  const name = 'PushTapActivity';
  const withFile = withDangerousMod(config, [
    'android',
    (android) => {
      const folder = join('app/src/main/java', ...config.android.package.split('.'));
      const { platformProjectRoot } = android.modRequest;
      copyFileSync(join(__dirname, `native/${name}.kt`), join(platformProjectRoot, folder, `${name}.kt`));
      return android;
    },
  ]);
  return withAndroidManifest(withFile, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    const others = application.activity.filter(({ $ }) => $['android:name'] !== `.${name}`);
    const named = (value) => [{ $: { 'android:name': `android.intent.${value}` } }];
    const activity = {
      $: {
        'android:name': `.${name}`,
        'android:exported': 'true', // app stores start this activity, too, when the member taps "Open"
        'android:theme': '@android:style/Theme.Translucent.NoTitleBar',
        // Keeps this activity out of the app's task, so that the member finds the app as it was.
        'android:taskAffinity': '',
        'android:excludeFromRecents': 'true',
        'android:noHistory': 'true',
      },
      'intent-filter': [{ action: named('action.MAIN'), category: named('category.INFO') }],
    };
    application.activity = [...others, activity];
    return android;
  });
};

/**
 * Writes JPush's key into the native projects. Without a key, `react-native.config.js` doesn't link JPush's
 * packages.
 */
const withJpush = (key) => (config) => withJpushOnAndroid(withJpushOnIphones(config, key), key);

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
 * On iPhones, JPush needs nothing but Apple's push token; `expo-notifications` does the rest. iOS hands out a
 * token only after the app has asked for one, so JPush learns nothing before the member has agreed.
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
      newSrc: swiftForJpush(key),
      tag: 'jpush',
      anchor: /class AppDelegate: ExpoAppDelegate\b/,
      offset: 1,
      comment: '//',
    });
    delegate.modResults.contents = contents;
    return delegate;
  });
};

const swiftForJpush = (key) => `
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

/** Adds to the app's settings what `app.json` can't express. */
module.exports = ({ config }) => {
  const { JPUSH_KEY, GOOGLE_SERVICES } = process.env;
  const buildNumber = buildNumberOf(config.version);
  const plugins = [
    withoutUndefinedFileTypes, // the first one runs last, when all files have been added
    withOwnGradleProperties,
    withoutScreenSharing,
    withUprightTablets,
    withLastingWindow,
    withoutNeededCamera,
    withSceneApplication,
    ...(GOOGLE_SERVICES ? [withPushTaps] : []),
    ...(JPUSH_KEY ? [withJpush(JPUSH_KEY)] : []),
  ];
  return plugins.reduce((changed, plugin) => plugin(changed), {
    ...config,
    ios: { ...config.ios, buildNumber: String(buildNumber) },
    android: { ...config.android, versionCode: buildNumber, googleServicesFile: GOOGLE_SERVICES },
  });
};
