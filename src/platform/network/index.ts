import { addEventListener } from '@react-native-community/netinfo';
import type { Network } from './types';

export const network: Network = {
  // Not known yet counts as connected: a request will tell.
  watch: (listener) => addEventListener(({ isConnected }) => listener(isConnected !== false)),
};
