import { addEventListener, configure } from '@react-native-community/netinfo';
import type { Network } from './types';

// By default the library asks a search engine's server every minute, which some countries block.
configure({ reachabilityShouldRun: () => false });

export const network: Network = {
  // `null` means that the state is unknown, and counts as connected: if it isn't, the next request fails.
  watch: (listener) => addEventListener(({ isConnected }) => listener(isConnected !== false)),
};
