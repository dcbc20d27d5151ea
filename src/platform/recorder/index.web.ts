import { monotonicNow } from '../../core/monotonicNow';
import { keep } from '../files/index.web';
import { loadConverter } from '../film/loadConverter.web';
import { type Recording, record } from './stream.web';
import { type Recorder, reportEvery } from './types';

/** What phones record. A browser that can't do it chooses another format, which is converted. */
const aac = 'audio/mp4;codecs=mp4a.40.2';

let recording: Recording | undefined;
let clock: ReturnType<typeof setInterval> | undefined;

export const recorder: Recorder = {
  async start(onTime) {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
    recording = record(stream, MediaRecorder.isTypeSupported(aac) ? aac : undefined);
    loadConverter() // for `stop`, which tries again
      .then(({ prepareAac }) => prepareAac())
      .catch(() => {});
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
    const { voiceOf } = await loadConverter();
    return keep(await voiceOf(voice), 'aac');
  },
};
