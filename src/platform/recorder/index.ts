import {
  AudioModule,
  AudioQuality,
  type AudioRecorder,
  IOSOutputFormat,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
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

/** Allows or forbids recording. While an iPhone may record, it plays through the earpiece. */
const listen = (allowsRecording: boolean) =>
  setAudioModeAsync({ allowsRecording, playsInSilentMode: true, interruptionMode: 'doNotMix' });

let recording: AudioRecorder | undefined;
let clock: ReturnType<typeof setInterval> | undefined;

export const recorder: Recorder = {
  async start(onTime) {
    const started = new AudioModule.AudioRecorder(voice);
    try {
      await listen(true);
      await started.prepareToRecordAsync();
      started.record();
    } catch (failure) {
      await listen(false);
      throw failure;
    }
    recording = started;
    clock = setInterval(() => onTime(started.currentTime), reportEvery);
  },

  async stop() {
    clearInterval(clock);
    const ending = recording;
    recording = undefined;
    await ending?.stop().finally(() => listen(false));
    // Android returns a path even if it has recorded nothing.
    if (!ending?.uri || !fileAt(ending.uri).size) throw new Error('Nothing was recorded');
    return ending.uri;
  },
};
