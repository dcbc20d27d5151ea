import { type Drawing, move, stack } from '../draw';
import { lettering, type Typeface } from '../outlines';
import { ink, type Paint } from '../paint';

export interface WordLook {
  /** Height of the letters in design points; without it the word fills the box. */
  size?: number;
  face?: Typeface;
  align?: 'left' | 'centre' | 'right';
  /** Extra space between the letters, in hundredths of their height. */
  spacing?: number;
  outline?: Paint;
  outlineWeight?: number;
}

/** One line of lettering. It shrinks when it would not fit. */
export function word(text: string, paint: Paint = ink.white, look: WordLook = {}): Drawing {
  const { size, face = 'sansBold', align = 'centre', spacing = 0, outline, outlineWeight = 2 } = look;
  return (box) => {
    const { body, x, y, width, height } = lettering(text, face, spacing);
    const edge = outline ? outlineWeight : 0;
    const most = Math.min(
      (box.width - edge) / width,
      size ? Number.POSITIVE_INFINITY : (box.height - edge) / height,
    );
    const scale = size ? Math.min(size / 100, most) : most;
    const free = box.width - width * scale;
    const left = align === 'left' ? edge / 2 : align === 'right' ? free - edge / 2 : free / 2;
    // Texts of a given size share a baseline. Texts that fill the box are centred by their outlines.
    const baseline = size ? box.height / 2 + 37 * scale : (box.height - height * scale) / 2 - y * scale;
    const place = `transform="${move(left - x * scale, baseline)} scale(${scale})"`;
    const under = outline
      ? `<g ${place} fill="${outline}" stroke="${outline}" stroke-width="${edge / scale}" stroke-linejoin="round">${body}</g>`
      : '';
    // One path for the whole word, so that a gradient runs over all of it.
    const whole = [...body.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d).join(' ');
    return `${under}<path ${place} d="${whole}" fill="${paint}"/>`;
  };
}

/** Several lines below each other, each in an equal share of the height. */
export const lines = (texts: string[], paint: Paint, look: WordLook = {}): Drawing =>
  stack(
    ...texts.map(
      (text, i): Drawing =>
        (box) => {
          const height = box.height / texts.length;
          return `<g transform="${move(0, i * height)}">${word(text, paint, look)({ ...box, height })}</g>`;
        },
    ),
  );

/** The pictures of a set of digits, keyed by `prefix` and the digit. */
export function digits<T>(prefix: string, entry: (digit: string) => T): Record<string, T> {
  return Object.fromEntries([...'0123456789'].map((digit) => [prefix + digit, entry(digit)]));
}
