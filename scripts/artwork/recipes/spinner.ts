import { art, type Drawing } from '../draw';
import type { Paint } from '../paint';

/** The loading indicator: a ring of fading strokes, which the app rotates. */
export const spinner = (paint: Paint): Drawing =>
  art(
    40,
    40,
    Array.from(
      { length: 12 },
      (_, i) =>
        `<path d="M20 3.5v8" transform="rotate(${i * 30} 20 20)" stroke="${paint}" stroke-opacity="${(0.12 + (i / 11) * 0.88).toFixed(2)}" stroke-width="3.4" stroke-linecap="round"/>`,
    ).join(''),
  );
