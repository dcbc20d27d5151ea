const { existsSync, readdirSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const tsx = require('tsx/cjs/api');

/** Stands in for a missing EXPO_PUBLIC_SERVICE. An address that begins with it hasn't been set. */
const nowhere = 'http://nowhere.invalid';

const missingService = 'EXPO_PUBLIC_SERVICE is missing: say in the shell or in .env where the service is.';

/**
 * Only localhost may be unencrypted: phones and browsers refuse other http:// addresses. A path isn't allowed,
 * because socket.io would take it for a namespace.
 */
const validService = /^(https:\/\/[\w.-]+|http:\/\/(localhost|127\.0\.0\.1))(:\d+)?$/;
const invalidService = (service) =>
  `EXPO_PUBLIC_SERVICE is "${service}", but must be https:// and a host, with nothing behind: https://service.example`;

/** An error without a stack trace, which Gradle and Xcode would print as well. */
const plainError = (message) => Object.assign(new Error(message), { stack: message });

/** Returns `buildSettings` of the app, as they follow from the environment variables of this build. */
function readSettings() {
  const { EXPO_PUBLIC_SERVICE: service } = process.env;
  process.env.EXPO_PUBLIC_SERVICE = service || nowhere;
  const { buildSettings: settings } = tsx.require('../src/core/buildSettings.ts', __filename);
  if (service === undefined) delete process.env.EXPO_PUBLIC_SERVICE;
  else process.env.EXPO_PUBLIC_SERVICE = service;
  return settings;
}

/**
 * The hosts that a release sends requests to, as a Content-Security-Policy names them. Throws when an address
 * would silently fall back to that of a developer's local service.
 */
function releaseHosts() {
  const { mediaHosts, debug, ...settings } = readSettings();
  const addresses = Object.values(settings).filter((value) => /^(http|ws)s?:/.test(value));
  if (addresses.some((address) => address.startsWith(nowhere))) throw plainError(missingService);
  const { EXPO_PUBLIC_SERVICE: service } = process.env;
  if (service && !debug && !validService.test(service)) throw plainError(invalidService(service));
  if (debug) return ['http:', 'https:', 'ws:', 'wss:']; // the developer's tools can set other addresses
  const hosts = addresses.map((address) => address.replace(/^ws/, 'http').match(/^[^/]+\/\/[^/]+/)[0]);
  return [...new Set([...hosts, ...mediaHosts.split(/[\s,]+/).filter(Boolean)])];
}

/** The folders of the packages that the given files belong to. */
function packagesOf(files) {
  const folders = files.map((file) => /^.*\/node_modules\/(@[^/]+\/)?[^/]+/.exec(file)?.[0]);
  return [...new Set(folders)].filter((folder) => folder && existsSync(join(folder, 'package.json'))).sort();
}

/** Compiled code of others that a package contains without their licence. */
const inside = {
  '@mediabunny/aac-encoder': {
    what: 'It contains the AAC encoder of FFmpeg (https://ffmpeg.org) under this licence:',
    licence: 'LGPL-2.1.txt',
  },
};

/** The notices that the licences of the artwork and of the libraries in a build require, as Markdown. */
function noticesFor(files) {
  const notices = packagesOf(files).map((folder) => {
    const about = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
    const { name, version, license, repository } = about;
    const texts = readdirSync(folder)
      .filter((file) => /^(licen[cs]e|notice|copying)/i.test(file))
      .map((file) => readFileSync(join(folder, file), 'utf8').trim());
    if (inside[name]) {
      const { what, licence } = inside[name];
      texts.push(what, readFileSync(join(__dirname, 'licences', licence), 'utf8').trim());
    }
    // Some licences, such as Mozilla's, ask for a way to the source.
    const source = repository ? [`Source: ${repository.url ?? repository}`] : [];
    return [`## ${name} ${version}`, ...source, ...(texts.length ? texts : [`Licence: ${license}`])].join(
      '\n\n',
    );
  });
  const artwork = readFileSync(join(__dirname, '../assets/NOTICE.md'), 'utf8').trim();
  return `${[artwork, '# Libraries', ...notices].join('\n\n')}\n`;
}

module.exports = { noticesFor, releaseHosts };
