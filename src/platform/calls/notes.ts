import type { CallTone } from './types';

/** The notes of each tone: start, duration and frequency. The tone repeats after `every` seconds. */
export const tones: Record<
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
