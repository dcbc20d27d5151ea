import { settings } from './settings';

/** Nothing but a plain host may stand before the path: what hides another one there has none. */
const hostOf = (address: string) =>
  /^https?:\/\/([a-z\d.-]+|\[[a-f\d:]+\])(:\d+)?([/?#]|$)/i
    .exec(address)?.[1]
    .toLowerCase()
    .replace('127.0.0.1', 'localhost');

/** On this very machine: what a developer tries. */
export const isLocal = (address: string): boolean => hostOf(address) === 'localhost';

/** The file lies where members' files have ever been sent to. */
export function isOwnMedia(address: string): boolean {
  const { storage, mediaHosts } = settings;
  if (address.startsWith(storage) && address[storage.length] === '/') return true;
  const host = hostOf(address);
  return host !== undefined && [hostOf(storage), ...mediaHosts.split(/[\s,]+/)].includes(host);
}
