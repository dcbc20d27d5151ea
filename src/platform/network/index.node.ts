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

/** Connects a test's phone to the network, or disconnects it. */
export function setNetwork(isConnected: boolean): void {
  connected = isConnected;
  if (!life.ended) for (const listener of listeners) listener(isConnected);
}
