import { at, type Drawing, define, filtered, inset, move, stack, turn, zoom } from '../draw';
import { emoji } from '../outlines';

/** A coloured figure as large as the box allows. */
export const figure =
  (name: string, set: 'fluent-emoji-flat' | 'noto' = 'fluent-emoji-flat'): Drawing =>
  (box) => {
    const { body, x, y, width, height } = emoji(name, set);
    const scale = Math.min(box.width / width, box.height / height);
    return `<g transform="${move((box.width - width * scale) / 2, (box.height - height * scale) / 2)} scale(${scale}) ${move(-x, -y)}">${body}</g>`;
  };

const wave = (t: number) => Math.sin(2 * Math.PI * t);
/** The ways in which a sticker can move. Each movement ends where it began, because the picture repeats. */
const motions = {
  bounce: (drawing) => (box) => {
    const up = Math.abs(Math.sin(Math.PI * 2 * box.time));
    const squash = 1 - 0.08 * (1 - up) * (box.time ? 1 : 0);
    return `<g transform="${move(0, -0.09 * box.height * up)}">${zoom(2 - squash, squash, drawing, 0.5, 1)(box)}</g>`;
  },
  shake: (drawing) => (box) =>
    `<g transform="${move(0.05 * box.width * wave(box.time * 2), 0)}">${drawing(box)}</g>`,
  rock: (drawing) => (box) => turn(13 * wave(box.time), drawing)(box),
  nod: (drawing) => (box) =>
    `<g transform="${move(0, 0.05 * box.height * (1 - Math.cos(4 * Math.PI * box.time)) * 0.5)}">${drawing(box)}</g>`,
  beat: (drawing) => (box) => {
    const size = 1 - 0.07 * (1 - Math.cos(4 * Math.PI * box.time));
    return zoom(size, size, drawing)(box);
  },
  sway: (drawing) => (box) =>
    `<g transform="${move(0.05 * box.width * wave(box.time), 0)}">${turn(6 * wave(box.time), drawing)(box)}</g>`,
} satisfies Record<string, (drawing: Drawing) => Drawing>;
export type Motion = keyof typeof motions;

/** The white rim of a sticker. It hides the jagged edge of a GIF, which has no half-transparent pixels. */
const rim = define(
  `<filter id="ID" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur in="SourceAlpha" stdDeviation="1.7"/><feComponentTransfer result="edge"><feFuncA type="linear" slope="14" intercept="-1.2"/></feComponentTransfer><feFlood flood-color="#fff"/><feComposite in2="edge" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>`,
);

/** A moving figure with a white rim. The picture `beside` it has a movement of its own. */
export function sticker(main: Drawing, motion: Motion, beside?: Drawing): Drawing {
  const moving = inset(9, motions[motion](main));
  const prop = beside && motions[motion === 'bounce' ? 'rock' : 'beat'](beside);
  return filtered(rim, prop ? stack(moving, prop) : moving);
}

/** Places a prop at a corner of a sticker. */
export const prop = (name: string, x = 0.62, y = 0.6, size = 0.34): Drawing =>
  at(x, y, size, size, figure(name));
