import { AudioModule, AudioQuality, type AudioRecorder, IOSOutputFormat } from 'expo-audio';
import { Platform } from 'react-native';
import { setAudioSession } from '../audioSession/index';
import { fileAt } from '../files/index';
import { type Recorder, reportEvery } from './types';

/** The format of voice messages: a plain stream of AAC, which every phone that gets it can play. */
const voice = {
  extension: '.aac',
  sampleRate: 44100,
  numberOfChannels: 1,
  bitRate: 64000,
  ...Platform.select({
    ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM },
    default: { outputFormat: 'aac_adts', audioEncoder: 'aac' },
  }),
};

let recording: AudioRecorder | undefined;
let clock: ReturnType<typeof setInterval> | undefined;

export const recorder: Recorder = {
  async start(onTime) {
    const started = new AudioModule.AudioRecorder(voice);
    try {
      await setAudioSession(true);
      await started.prepareToRecordAsync();
      started.record();
    } catch (failure) {
      await setAudioSession(false);
      throw failure;
    }
    recording = started;
    clock = setInterval(() => onTime(started.currentTime), reportEvery);
  },

  async stop() {
    clearInterval(clock);
    const ending = recording;
    recording = undefined;
    await ending?.stop().finally(() => setAudioSession(false));
    // Android returns a path even if it has recorded nothing.
    if (!ending?.uri || !fileAt(ending.uri).size) throw new Error('Nothing was recorded');
    return ending.uri;
  },
};
