import { monotonicNow } from '../../core/monotonicNow';
import { keep } from '../files/index.web';
import { aacOf, sampleRate } from './aac';
import { type Recording, record } from './stream.web';
import { type Recorder, reportEvery } from './types';

let recording: Recording | undefined;
let clock: ReturnType<typeof setInterval> | undefined;

/** Converts a recording to AAC: each browser records in a format of its own, which not every phone plays. */
async function toAac(voice: Blob): Promise<Blob> {
  const sound = await new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(await voice.arrayBuffer());
  return new Blob([await aacOf(sound.getChannelData(0))], { type: 'audio/aac' });
}

export const recorder: Recorder = {
  async start(onTime) {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
    recording = record(stream);
    const began = monotonicNow();
    clock = setInterval(() => onTime((monotonicNow() - began) / 1000), reportEvery);
  },

  async stop() {
    clearInterval(clock);
    const ending = recording;
    recording = undefined;
    if (!ending) throw new Error('Nothing was recorded');
    const voice = await ending.stop();
    for (const track of ending.stream.getTracks()) track.stop(); // otherwise, the microphone stays in use
    return keep(await toAac(voice), 'aac');
  },
};
