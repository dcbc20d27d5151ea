import { life } from '../life/index.node';
import type { Network } from './types';

let connected = true;
const listeners = new Set<(connected: boolean) => void>();

export const network: Network = {
  watch(listener) {
    listeners.add(listener);
    listener(connected);
    return () => listeners.delete(listener);
  },
};

/** A test pulls the plug and puts it in again. */
export function setNetwork(now: boolean): void {
  connected = now;
  if (!life.ended) for (const listener of listeners) listener(now);
}
