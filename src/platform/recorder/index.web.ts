import { steadyNow } from '../../core/steadyNow';
import { keep } from '../files/index.web';
import { type Recording, record } from './stream.web';
import { type Recorder, reportEvery } from './types';

const formats = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4;codecs=opus', 'audio/webm'];

let recording: Recording | undefined;
let clock: ReturnType<typeof setInterval> | undefined;

export const recorder: Recorder = {
  async start(onTime) {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    recording = record(stream, formats);
    const began = steadyNow();
    clock = setInterval(() => onTime((steadyNow() - began) / 1000), reportEvery);
  },

  async stop() {
    clearInterval(clock);
    const ending = recording;
    recording = undefined;
    if (!ending) throw new Error('Nothing was recorded');
    const voice = await ending.stop();
    for (const track of ending.stream.getTracks()) track.stop(); // else the browser shows the microphone as in use
    return keep(voice, 'aac');
  },
};
