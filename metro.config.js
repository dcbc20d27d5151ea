const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite for browsers.
config.resolver.assetExts.push('wasm');

// A build carries its settings inside the code: with other settings, yesterday's code must not come out of the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// Work trees may share one folder of packages through a link. The browser then asks for SQLite's worker at the
// place that the link points to, outside this tree.
const { rewriteRequestUrl } = config.server;
config.server.rewriteRequestUrl = (url) =>
  rewriteRequestUrl(url.replace(/^(https?:\/\/[^/]+)?\/[^?]+?\/node_modules\//, '$1/node_modules/'));

module.exports = config;
