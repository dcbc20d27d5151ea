/** An iPhone's pushes come through Apple's own service; Android's through JPush when the build has a key for it. */
const platforms = { ios: null, ...(process.env.JPUSH_KEY ? {} : { android: null }) };

module.exports = {
  dependencies: { 'jcore-react-native': { platforms }, 'jpush-react-native': { platforms } },
};
