import { setAudioModeAsync } from 'expo-audio';

export const audioSession = {
  /** Has the phone play the app's sounds with the ringer off, too, and silence other apps meanwhile. */
  begin: (): Promise<void> => setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' }),
};
