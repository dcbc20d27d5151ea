const { existsSync, readFileSync } = require('node:fs');
const { join } = require('node:path');

/**
 * Whether `expo prebuild` had a key for JPush when it generated the native project. The environment doesn't
 * tell: builds run later, from other shells.
 */
const usesJpush = (file) => {
  const path = join(__dirname, file);
  return existsSync(path) && readFileSync(path, 'utf8').includes('JPUSH');
};

/** `null` excludes JPush's packages from autolinking. Pushes then come through the phone's own service. */
const platforms = {
  ...(!usesJpush('android/app/build.gradle') && { android: null }),
  ...(!usesJpush('ios/Corvida/AppDelegate.swift') && { ios: null }),
};

module.exports = {
  dependencies: { 'jcore-react-native': { platforms }, 'jpush-react-native': { platforms } },
};
