import { at, type Drawing, masked, move, stack } from '../draw';
import { lineIcon } from '../outlines';
import { ink, metal, type Paint } from '../paint';
import { disc } from '../shapes';
import { word } from './word';

interface IconLook {
  /** Thickness of the lines in design points. */
  weight?: number;
  /** Fills the icon's closed shapes too, with the same paint or another. */
  fill?: boolean | Paint;
  /** Free space around the icon in design points. */
  pad?: number;
}

/**
 * A line icon that fills the box: the margin of the original icon is cut off. `weight` doesn't scale with the
 * icon.
 */
export function icon(
  name: string,
  paint: Paint = ink.white,
  { weight = 1.6, fill, pad = 0 }: IconLook = {},
): Drawing {
  return (box) => {
    const { body, x, y, width, height } = lineIcon(name);
    const room = { width: box.width - 2 * pad - weight, height: box.height - 2 * pad - weight };
    const scale = Math.min(width ? room.width / width : 99, height ? room.height / height : 99);
    const place = `${move((box.width - width * scale) / 2, (box.height - height * scale) / 2)} scale(${scale}) ${move(-x, -y)}`;
    const draw = (line: Paint, inside: Paint) =>
      `<g transform="${place}" fill="${inside}" stroke="${line}" stroke-width="${weight / scale}" stroke-linecap="round" stroke-linejoin="round">${body}</g>`;
    const inside = typeof fill === 'string' ? fill : fill ? paint : 'none';
    if (!paint.startsWith('url(')) return draw(paint, inside);
    // A gradient has to run over the whole icon, not over each of its lines.
    const stencil = masked(
      () => draw('#fff', fill === true ? '#fff' : 'none'),
      ({ width: w, height: h }) => `<rect width="${w}" height="${h}" fill="${paint}"/>`,
    )(box);
    return typeof fill === 'string' ? draw('none', fill) + stencil : stencil;
  };
}

/** An icon on a round ground. `share` is the icon's size within the disc. */
export const badge = (
  name: string,
  paint: Paint,
  ground: Paint,
  { share = 0.54, ...look }: IconLook & { share?: number } = {},
): Drawing =>
  stack(disc(ground), at((1 - share) / 2, (1 - share) / 2, share, share, icon(name, paint, look)));

/** The icon of an empty list: thin lines before a golden disc, visible on white and on black. */
export const sketch = (name: string, paint: Paint = ink.grey): Drawing =>
  stack(
    at(0.36, 0.36, 0.64, 0.64, disc('rgba(217,180,106,.3)')),
    at(0, 0, 0.94, 0.94, icon(name, paint, { weight: 1.7 })),
  );

/** A thick tick inside a disc. */
export const tick = (ground: Paint, paint: Paint = ink.white): Drawing =>
  badge('check', paint, ground, { share: 0.5, weight: 2 });

/** A round button of the panel below a chat, such as the one for gifts. */
export const actionTile = (name: string): Drawing =>
  stack(disc(metal.night), at(0.28, 0.28, 0.44, 0.44, icon(name, metal.gold, { weight: 1.9 })));

/** The play button on a video: white on a dark disc, so that it is visible on any picture. */
export const playMark: Drawing = stack(
  disc('rgba(0,0,0,.38)', 'rgba(255,255,255,.92)', 1.4),
  at(0.37, 0.31, 0.34, 0.38, icon('play', ink.white, { fill: true, weight: 1.2 })),
);

export const alertMark = (ground: Paint): Drawing =>
  stack(disc(ground), at(0.25, 0.25, 0.5, 0.5, word('!', ink.white)));
