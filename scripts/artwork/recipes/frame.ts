/** Seasonal decoration: hats, snow and festive rims around other pictures. */
import { art, at, type Drawing, stack } from '../draw';
import { gradient, metal, type Paint } from '../paint';
import { ring, shape } from '../shapes';
import { figure } from './figure';

export const snowflake = (paint: Paint = '#ffffff'): Drawing =>
  art(
    20,
    20,
    `<g fill="none" stroke="${paint}" stroke-width="1.3" stroke-linecap="round">${[0, 60, 120]
      .map(
        (turn) =>
          `<path transform="rotate(${turn} 10 10)" d="M10 1v18M10 5l-2.4-2M10 5l2.4-2M10 15l-2.4 2M10 15l2.4 2"/>`,
      )
      .join('')}</g>`,
  );

export const santaHat: Drawing = art(
  60,
  48,
  `<path d="M8 36C8 14 24 4 40 6c10 1 15 9 15 20l-6-4c-1-4-3-6-6-7 3 6 5 13 5 21Z" fill="${gradient(['#ff5a4f', '#c81d25'], 60)}"/>
   <path d="M40 6c-6 6-10 14-11 28" fill="none" stroke="#a3131b" stroke-width="1.4" stroke-linecap="round" opacity=".6"/>
   <rect x="3" y="32" width="49" height="12" rx="6" fill="#fff"/><rect x="3" y="38" width="49" height="6" rx="3" fill="#dfe6ee" opacity=".7"/>
   <circle cx="54" cy="28" r="6" fill="#fff"/><circle cx="55.5" cy="29.5" r="4" fill="#dfe6ee" opacity=".7"/>`,
);

/** A bank of snow along the lower edge. */
export const snowBank: Drawing = stack(
  shape(
    gradient(['#ffffff', '#d7e4f2']),
    (w, h) =>
      `M0 ${h}V${h * 0.55}C${w * 0.12} ${h * 0.1} ${w * 0.3} ${h * 0.2} ${w * 0.4} ${h * 0.45}C${w * 0.5} 0 ${w * 0.72} ${h * 0.05} ${w * 0.78} ${h * 0.42}C${w * 0.9} ${h * 0.25} ${w} ${h * 0.4} ${w} ${h * 0.6}V${h}Z`,
  ),
);

/** An avatar's frame: a ring with holly below and a hat at the upper left. */
export const festiveFrame: Drawing = stack(
  at(0.08, 0.12, 0.84, 0.84, ring(gradient(['#ff6a55', '#c81d25'], 45), 5)),
  at(0.08, 0.12, 0.84, 0.84, ring(metal.gold, 1.4)),
  at(0, 0, 0.46, 0.38, santaHat),
  at(0.62, 0.66, 0.34, 0.34, figure('christmas-tree')),
  at(0.1, 0.76, 0.2, 0.2, figure('snowman-without-snow')),
);

/** Puts a Christmas hat on another picture. */
export const dressed = (drawing: Drawing): Drawing =>
  stack(at(0.02, 0.14, 0.86, 0.86, drawing), at(0.42, 0, 0.58, 0.46, santaHat));
