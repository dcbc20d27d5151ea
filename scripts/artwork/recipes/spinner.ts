import { art, type Drawing } from '../draw';
import type { Paint } from '../paint';

/** A ring of fading strokes, for the app to turn. */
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
