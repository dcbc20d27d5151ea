import { type Drawing, move, seededRandom } from './draw';
import type { Paint } from './paint';

interface RectLook {
  /** Corner radius in design points; a large one gives a pill. */
  radius?: number;
  stroke?: Paint;
  weight?: number;
}

export const rect =
  (fill: Paint, { radius = 0, stroke, weight = 1 }: RectLook = {}): Drawing =>
  ({ width, height }) => {
    const edge = stroke ? weight / 2 : 0;
    const r = Math.min(radius, (width - 2 * edge) / 2, (height - 2 * edge) / 2);
    const line = stroke ? ` stroke="${stroke}" stroke-width="${weight}"` : '';
    return `<rect x="${edge}" y="${edge}" width="${width - 2 * edge}" height="${height - 2 * edge}" rx="${r}" fill="${fill}"${line}/>`;
  };

/** A circle that fills the shorter side of the box. */
export const disc =
  (fill: Paint, stroke?: Paint, weight = 1): Drawing =>
  ({ width, height }) => {
    const r = Math.min(width, height) / 2 - (stroke ? weight / 2 : 0);
    const line = stroke ? ` stroke="${stroke}" stroke-width="${weight}"` : '';
    return `<circle cx="${width / 2}" cy="${height / 2}" r="${r}" fill="${fill}"${line}/>`;
  };

export const ring = (stroke: Paint, weight = 1): Drawing => disc('none', stroke, weight);

export const ellipse =
  (fill: Paint): Drawing =>
  ({ width, height }) =>
    `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${width / 2}" ry="${height / 2}" fill="${fill}"/>`;

/** A path whose coordinates are fractions of the box, so that the path stretches with it. */
export const shape =
  (fill: Paint, points: (width: number, height: number) => string, stroke?: Paint, weight = 1): Drawing =>
  ({ width, height }) =>
    `<path d="${points(width, height)}" fill="${fill}"${stroke ? ` stroke="${stroke}" stroke-width="${weight}" stroke-linejoin="round" stroke-linecap="round"` : ''}/>`;

/** Scattered dots of light, always the same for a seed. */
export const dust =
  (fill: Paint, count: number, { seed = 1, from = 0.4, to = 1.6 } = {}): Drawing =>
  ({ width, height }) => {
    const roll = seededRandom(seed);
    const dots = Array.from({ length: count }, () => {
      const [x, y, r, o] = [
        roll() * width,
        roll() * height,
        from + roll() * (to - from),
        0.15 + roll() * 0.6,
      ];
      return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${r.toFixed(2)}" opacity="${o.toFixed(2)}"/>`;
    });
    return `<g fill="${fill}">${dots.join('')}</g>`;
  };

/** Four-pointed sparkles at given places: [x, y, size] in fractions of the box. */
export const sparkles =
  (fill: Paint, places: [x: number, y: number, size: number][]): Drawing =>
  ({ width, height }) => {
    const side = Math.min(width, height);
    const star = 'M0-1C.12-.25.25-.12 1 0 .25.12.12.25 0 1-.12.25-.25.12-1 0-.25-.12-.12-.25 0-1Z';
    return places
      .map(
        ([x, y, size]) =>
          `<path d="${star}" fill="${fill}" transform="${move(x * width, y * height)} scale(${(size * side) / 2})"/>`,
      )
      .join('');
  };

/** Rays that leave a point of the box and fill it; the point is given in fractions of the box. */
export const rays =
  (fill: Paint, count = 12, share = 0.5, [x, y] = [0.5, 0.5]): Drawing =>
  ({ width, height }) => {
    const [cx, cy] = [x * width, y * height];
    const r = Math.hypot(Math.max(cx, width - cx), Math.max(cy, height - cy));
    const point = (angle: number) =>
      `${(cx + r * Math.cos(angle)).toFixed(1)} ${(cy + r * Math.sin(angle)).toFixed(1)}`;
    const step = (2 * Math.PI) / count;
    const paths = Array.from(
      { length: count },
      (_, i) => `M${cx} ${cy}L${point(i * step)}L${point((i + share) * step)}Z`,
    );
    return `<path d="${paths.join('')}" fill="${fill}"/>`;
  };
