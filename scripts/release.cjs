const { existsSync, readdirSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const tsx = require('tsx/cjs/api');

/** Stands for the service while nobody has said where it is. */
const nowhere = 'http://nowhere.invalid';

const lost = 'EXPO_PUBLIC_SERVICE is missing: say in the shell or in .env where the service is.';

/** Phones and browsers refuse what isn't encrypted, but on this machine, and sockets know no service within a path. */
const whole = /^(https:\/\/[\w.-]+|http:\/\/(localhost|127\.0\.0\.1))(:\d+)?$/;
const odd = (service) =>
  `EXPO_PUBLIC_SERVICE is "${service}", but must be https:// and a host, with nothing behind: https://service.example`;

/** Gradle and Xcode print all that an error holds. */
const plainError = (message) => Object.assign(new Error(message), { stack: message });

/** What src/core/settings.ts makes of the variables that this build is given. */
function readSettings() {
  const { EXPO_PUBLIC_SERVICE: service } = process.env;
  process.env.EXPO_PUBLIC_SERVICE = service || nowhere;
  const { settings } = tsx.require('../src/core/settings.ts', __filename);
  if (service === undefined) delete process.env.EXPO_PUBLIC_SERVICE;
  else process.env.EXPO_PUBLIC_SERVICE = service;
  return settings;
}

/**
 * The hosts that a release asks, as a browser's policy names them. Throws when an address would silently be that of a
 * developer's own service.
 */
function releaseHosts() {
  const { mediaHosts, debug, ...settings } = readSettings();
  const addresses = Object.values(settings).filter((value) => /^(http|ws)s?:/.test(value));
  if (addresses.some((address) => address.startsWith(nowhere))) throw plainError(lost);
  const { EXPO_PUBLIC_SERVICE: service } = process.env;
  if (service && !debug && !whole.test(service)) throw plainError(odd(service));
  if (debug) return ['http:', 'https:', 'ws:', 'wss:']; // its user can name others
  const hosts = addresses.map((address) => address.replace(/^ws/, 'http').match(/^[^/]+\/\/[^/]+/)[0]);
  return [...new Set([...hosts, ...mediaHosts.split(/[\s,]+/).filter(Boolean)])];
}

/** The packages that these files are part of, as their folders. */
function packagesOf(files) {
  const folders = files.map((file) => /^.*\/node_modules\/(@[^/]+\/)?[^/]+/.exec(file)?.[0]);
  return [...new Set(folders)].filter((folder) => folder && existsSync(join(folder, 'package.json'))).sort();
}

/** What the licences of the artwork and of the libraries in a build want to be said with it. */
function noticesFor(files) {
  const notices = packagesOf(files).map((folder) => {
    const { name, version, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
    const texts = readdirSync(folder)
      .filter((file) => /^(licen[cs]e|notice|copying)/i.test(file))
      .map((file) => readFileSync(join(folder, file), 'utf8').trim());
    return [`## ${name} ${version}`, ...(texts.length ? texts : [`Licence: ${license}`])].join('\n\n');
  });
  const artwork = readFileSync(join(__dirname, '../assets/NOTICE.md'), 'utf8').trim();
  return `${[artwork, '# Libraries', ...notices].join('\n\n')}\n`;
}

module.exports = { noticesFor, releaseHosts };
