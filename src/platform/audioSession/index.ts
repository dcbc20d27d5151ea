import { setAudioModeAsync } from 'expo-audio';

export const audioSession = {
  /** What the app plays is heard with the ringer off, and other apps fall silent meanwhile. */
  begin: (): Promise<void> => setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' }),
};
