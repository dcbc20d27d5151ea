import { NativeModules } from 'react-native';
import type { Calls } from './types';
import type * as WebRtc from './webrtc';

const missing = (): never => {
  throw new Error('This device carries no calls');
};

/**
 * A code update may run in an older build without the WebRTC module. Members then read that calls don't work.
 */
export const calls: Calls = NativeModules.WebRTCModule
  ? (require('./webrtc') as typeof WebRtc).calls
  : {
      available: false,
      getLocalStream: missing,
      connect: missing,
      ring: missing,
      keepAwake: missing,
      onQuit: missing,
    };
