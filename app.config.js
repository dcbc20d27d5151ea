const { withAppBuildGradle, withGradleProperties } = require('expo/config-plugins');

/** Stores take only what has a higher number than before: that of the version, and the uploads of one version. */
const numberOf = (version) =>
  version.split('.').reduce((sum, part) => sum * 100 + Number(part), 0) * 100 +
  Number(process.env.UPLOAD ?? 0);

/** Android's key-value store refuses what goes beyond it; by default, that is 6 MB. */
const withRoomForSettings = (config) =>
  withGradleProperties(config, (gradle) => {
    gradle.modResults.push({ type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '100' });
    return gradle;
  });

/** Its package finds the key there; `react-native.config.js` leaves the package out of builds that have none. */
const withJpush = (config) => {
  const key = process.env.JPUSH_KEY;
  if (!key) return config;
  const places = `manifestPlaceholders = [JPUSH_APPKEY: "${key}", JPUSH_CHANNEL: "store"]`;
  return withAppBuildGradle(config, (gradle) => {
    const { contents } = gradle.modResults;
    gradle.modResults.contents = contents.replace(/defaultConfig \{/, `$&\n        ${places}`);
    return gradle;
  });
};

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
