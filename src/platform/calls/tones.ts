import { File, Paths } from 'expo-file-system';
import { play } from '../player/index';
import { tones } from './notes';
import type { CallTone } from './types';

/** Samples per second. */
const rate = 8000;
const fade = 0.02;

/** A tone as a WAV file: one channel, 16 bits. */
function waveOf(tone: CallTone): Uint8Array {
  const { every, volume, notes } = tones[tone];
  const samples = new Int16Array(every * rate);
  for (const [at, seconds, hertz] of notes)
    for (let i = 0; i < seconds * rate; i++) {
      const time = i / rate;
      const loudness = volume * Math.min(time / fade, 1 - time / seconds);
      samples[Math.round(at * rate) + i] += Math.sin(2 * Math.PI * hertz * time) * loudness * 0x7fff;
    }
  const head = new DataView(new ArrayBuffer(44));
  const letters = (at: number, text: string) => {
    for (const [i, letter] of [...text].entries()) head.setUint8(at + i, letter.charCodeAt(0));
  };
  letters(0, 'RIFF');
  head.setUint32(4, 36 + samples.byteLength, true);
  letters(8, 'WAVEfmt ');
  head.setUint32(16, 16, true);
  head.setUint16(20, 1, true); // not compressed
  head.setUint16(22, 1, true);
  head.setUint32(24, rate, true);
  head.setUint32(28, 2 * rate, true);
  head.setUint16(32, 2, true);
  head.setUint16(34, 16, true);
  letters(36, 'data');
  head.setUint32(40, samples.byteLength, true);
  const file = new Uint8Array(44 + samples.byteLength);
  file.set(new Uint8Array(head.buffer));
  file.set(new Uint8Array(samples.buffer), 44);
  return file;
}

/** Plays a tone again and again, until the returned function is called. */
export function ring(tone: CallTone): () => void {
  const file = new File(Paths.cache, `${tone}.wav`);
  if (!file.exists) file.write(waveOf(tone));
  return play(file.uri, true).stop;
}
