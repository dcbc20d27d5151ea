import type { CallTone } from './types';

/** When each note begins, how long it sounds and how high it is; the whole comes again after `every` seconds. */
const tones: Record<
  CallTone,
  { every: number; volume: number; notes: [at: number, seconds: number, hertz: number][] }
> = {
  ringtone: {
    every: 2.4,
    volume: 0.16,
    notes: [0, 0.7].flatMap((at) => [
      [at, 0.5, 659],
      [at + 0.14, 0.5, 784],
      [at + 0.28, 0.7, 988],
    ]),
  },
  ringback: { every: 4, volume: 0.06, notes: [[0, 1, 440]] },
};

/** Plays a tone again and again. A browser that the member hasn't touched yet stays silent. */
export function ring(tone: CallTone): () => void {
  const { every, volume, notes } = tones[tone];
  const context = new AudioContext();
  const play = () => {
    for (const [at, seconds, hertz] of notes) {
      const begin = context.currentTime + at;
      const note = new OscillatorNode(context, { frequency: hertz });
      const loudness = new GainNode(context, { gain: 0 });
      loudness.gain.linearRampToValueAtTime(0, begin);
      loudness.gain.linearRampToValueAtTime(volume, begin + 0.02);
      loudness.gain.linearRampToValueAtTime(0, begin + seconds);
      note.connect(loudness).connect(context.destination);
      note.start(begin);
      note.stop(begin + seconds);
    }
  };
  play();
  const timer = setInterval(play, every * 1000);
  return () => {
    clearInterval(timer);
    if (context.state !== 'closed') context.close();
  };
}
