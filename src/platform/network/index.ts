import { addEventListener, configure } from '@react-native-community/netinfo';
import type { Network } from './types';

// By default the library asks a search engine's server every minute, which some countries block.
configure({ reachabilityShouldRun: () => false });

export const network: Network = {
  // `null`, which means unknown, counts as connected: a request will tell.
  watch: (listener) => addEventListener(({ isConnected }) => listener(isConnected !== false)),
};
