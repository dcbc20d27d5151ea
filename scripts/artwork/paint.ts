import { define } from './draw';

export type Paint = string;

/** Plain colours. The accent values are those of the app's theme. */
export const ink = {
  white: '#ffffff',
  black: '#1b1a18',
  night: '#121212',
  coal: '#1e1e1e',
  slate: '#2b2a29',
  grey: '#9b9b9b',
  mist: '#bfbfbf',
  quiet: '#6c6c6c',
  gold: '#d9b46a',
  amber: '#ffdb08',
  bronze: '#bca259',
  brown: '#461e00',
  red: '#f94c62',
  cream: '#fff6dc',
} as const;

/** A linear gradient over the painted shape; 0 degrees runs from left to right, 90 downwards. */
export function gradient(
  stops: (string | [colour: string, offset: number, opacity?: number])[],
  degrees = 90,
): Paint {
  const last = Math.max(1, stops.length - 1);
  const list = stops
    .map((stop, i) => (typeof stop === 'string' ? ([stop, i / last] as const) : stop))
    .map(
      ([colour, offset, opacity]) =>
        `<stop offset="${offset}" stop-color="${colour}"${opacity === undefined ? '' : ` stop-opacity="${opacity}"`}/>`,
    )
    .join('');
  const angle = (degrees * Math.PI) / 180;
  const [dx, dy] = [Math.cos(angle) / 2, Math.sin(angle) / 2];
  const n = (value: number) => Math.round(value * 1000) / 1000;
  return define(
    `<linearGradient id="ID" x1="${n(0.5 - dx)}" y1="${n(0.5 - dy)}" x2="${n(0.5 + dx)}" y2="${n(0.5 + dy)}">${list}</linearGradient>`,
  );
}

/** A round gradient; the centre and radius are fractions of the painted shape. */
export function radial(
  stops: [colour: string, offset: number, opacity?: number][],
  [cx, cy, r]: [number, number, number] = [0.5, 0.5, 0.5],
): Paint {
  const list = stops
    .map(
      ([colour, offset, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('');
  return define(`<radialGradient id="ID" cx="${cx}" cy="${cy}" r="${r}">${list}</radialGradient>`);
}

/** A round gradient like the light of a lamp: it has no visible edge. */
export const lamp = (colour: string, opacity: number, place?: [cx: number, cy: number, r: number]): Paint =>
  radial(
    [1, 0.78, 0.5, 0.26, 0.09, 0].map((share, i) => [
      colour,
      i / 5,
      Math.round(share * opacity * 1000) / 1000,
    ]),
    place,
  );

/** The colours of metals and cloths in the app's pictures. */
export const metal = {
  gold: gradient(['#f6e3ad', '#d9b46a', '#b18b3e'], 60),
  softGold: gradient(['#ecc752', '#b18b3e'], 45),
  sun: gradient(['#fff37e', '#ffd74c', '#d48500'], 90),
  silver: gradient(['#f7f9fb', '#c6ced6', '#97afc1'], 60),
  copper: gradient(['#f4d9b5', '#d4ad6d', '#9b6a3a'], 60),
  night: gradient(['#34312b', '#1e1c19', '#121110'], 60),
  red: gradient(['#ff6a55', '#e0342b', '#b5161c'], 90),
  rose: gradient(['#ff8a9c', '#f94c62', '#c22a50'], 90),
  green: gradient(['#7ee0a0', '#2fb46a'], 90),
} as const;
