import { buildSettings } from './buildSettings';

/** The host of a URL. `undefined` for URLs such as `https://good.com@bad.com`, which hide their real host. */
const hostOf = (address: string) =>
  /^https?:\/\/([a-z\d.-]+|\[[a-f\d:]+\])(:\d+)?([/?#]|$)/i
    .exec(address)?.[1]
    .toLowerCase()
    .replace('127.0.0.1', 'localhost');

/** Whether a URL leads to this very machine, as in development. */
export const isLocal = (address: string): boolean => hostOf(address) === 'localhost';

/** Whether a file lies on a host to which members' files are, or were, uploaded. */
export function isOwnMedia(address: string): boolean {
  const { storage, mediaHosts } = buildSettings;
  if (address.startsWith(storage) && address[storage.length] === '/') return true;
  const host = hostOf(address);
  return host !== undefined && [hostOf(storage), ...mediaHosts.split(/[\s,]+/)].includes(host);
}
