import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { life } from '../life/index.node';
import type { Recorder } from './types';

/** The length and the content of the next recording, set by a test. */
export const microphone = { seconds: 0, sound: 'hello' };

export const recorder: Recorder = {
  async start(onTime) {
    onTime(microphone.seconds);
  },
  async stop() {
    const path = join(life.folder, `${Date.now()}.aac`);
    writeFileSync(path, microphone.sound);
    return path;
  },
};
