/** Pushes come through JPush when the build has a key for it, else through the phone's own service. */
const platforms = process.env.JPUSH_KEY ? {} : { android: null, ios: null };

module.exports = {
  dependencies: { 'jcore-react-native': { platforms }, 'jpush-react-native': { platforms } },
};
