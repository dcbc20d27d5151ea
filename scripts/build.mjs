// npm run build: builds the app for browsers into dist/web, or into the folder that is given as an argument.
// More arguments go to `expo export`.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { installMissing } from './install.mjs';

const [folder = 'dist/web', ...options] = process.argv.slice(2);

installMissing();
const env = { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };
const args = ['export', '--platform', 'web', '--output-dir', folder, ...options];
const { status } = spawnSync(process.execPath, ['node_modules/expo/bin/cli', ...args], {
  stdio: 'inherit',
  env,
});
if (status !== 0) process.exit(status ?? 1);

const hosts = JSON.parse(readFileSync(`${folder}/hosts.json`, 'utf8'));
rmSync(`${folder}/hosts.json`);
const page = readFileSync(`${folder}/index.html`, 'utf8');
const inline = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
  ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
);
const sockets = hosts.filter((host) => /^https?:\/\//.test(host)).map((host) => host.replace('http', 'ws'));
/**
 * Payment pages, pictures and videos have addresses that only the service knows: any HTTPS host is allowed.
 */
const pages = ["'self'", 'https:', ...hosts];
const files = ['data:', 'blob:', ...pages];

/**
 * The Content-Security-Policy. It is a part of the page, so that no web server can forget it or send an old
 * one.
 */
const policy = {
  'default-src': ["'self'"],
  'script-src': ["'self'", "'wasm-unsafe-eval'", ...inline],
  'style-src': ["'self'", "'unsafe-inline'"],
  'worker-src': ["'self'", 'blob:'], // the library that encodes sound starts its worker from a blob
  'connect-src': ["'self'", 'data:', 'blob:', ...hosts, ...sockets],
  'img-src': files,
  'media-src': files,
  'frame-src': pages,
  'object-src': ["'none'"],
  'base-uri': ["'none'"],
  'form-action': ["'none'"],
};
const rules = Object.entries(policy).map((rule) => rule.flat().join(' '));
const meta = `<meta http-equiv="Content-Security-Policy" content="${rules.join('; ')}" />`;
writeFileSync(`${folder}/index.html`, page.replace('<meta charset="utf-8" />', `$&\n    ${meta}`));
console.log(`The app is in ${folder}. README.md says how to host it.`);
