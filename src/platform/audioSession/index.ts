import { setAudioModeAsync } from 'expo-audio';
import { Platform } from 'react-native';

/**
 * Has an iPhone play the app's sounds with the ringer off, too, and silence other apps meanwhile. While it may
 * record, it plays through the earpiece. Android needs none of this, and `expo-audio` would switch on the
 * loudspeaker there, even for a call in another app.
 */
export const setAudioSession = async (allowsRecording: boolean): Promise<void> => {
  if (Platform.OS === 'ios')
    await setAudioModeAsync({ allowsRecording, playsInSilentMode: true, interruptionMode: 'doNotMix' });
};

export const audioSession = { begin: () => setAudioSession(false) };
