import { NativeModules } from 'react-native';
import type { Calls } from './types';
import type * as WebRtc from './webrtc';

const missing = (): never => {
  throw new Error('This device carries no calls');
};

/** New code may come to an installed app whose build has nothing that carries pictures: the app says so. */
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
