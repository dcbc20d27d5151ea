/** The two characters of the sticker sets. They share a table of eyes and mouths. */
import { art, type Drawing } from '../draw';
import { gradient } from '../paint';

const dark = '#3b2a1a';
const line = `fill="none" stroke="${dark}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"`;
const heart = 'M0 3C-4-1-6-3-4-5.5-2.5-7-.6-6 0-4.5 .6-6 2.5-7 4-5.5 6-3 4-1 0 3Z';

/** Eyes around (-9, 0) and (9, 0), mouths around (0, 10). */
const eyes = {
  open: `<circle cx="-9" r="3" fill="${dark}"/><circle cx="9" r="3" fill="${dark}"/><circle cx="-8" cy="-1" r="1" fill="#fff"/><circle cx="10" cy="-1" r="1" fill="#fff"/>`,
  wide: `<circle cx="-9" r="5" fill="#fff" stroke="${dark}" stroke-width="1.6"/><circle cx="9" r="5" fill="#fff" stroke="${dark}" stroke-width="1.6"/><circle cx="-9" r="1.8" fill="${dark}"/><circle cx="9" r="1.8" fill="${dark}"/>`,
  happy: `<path ${line} d="M-13 1.5Q-9-4-5 1.5M5 1.5Q9-4 13 1.5"/>`,
  shut: `<path ${line} d="M-13-1Q-9 3-5-1M5-1Q9 3 13-1"/>`,
  squeezed: `<path ${line} d="M-13-3.5-6 0-13 3.5M13-3.5 6 0 13 3.5"/>`,
  wink: `<circle cx="-9" r="3" fill="${dark}"/><path ${line} d="M5 1Q9-3 13 1"/>`,
  hearts: `<path fill="#f0415c" d="${heart}" transform="translate(-9 2) scale(.95)"/><path fill="#f0415c" d="${heart}" transform="translate(9 2) scale(.95)"/>`,
  cross: `<path ${line} d="M-12-3-6 3M-6-3-12 3M6-3 12 3M12-3 6 3"/>`,
  bored: `<path ${line} d="M-13-1h8M5-1h8"/><circle cx="-8" cy="1.5" r="2" fill="${dark}"/><circle cx="10" cy="1.5" r="2" fill="${dark}"/>`,
  shades: `<path fill="${dark}" d="M-17-4H17V-1C17 4 14 5 10 5S3 3 2-1H-2C-3 3-6 5-10 5S-17 4-17-1Z"/><path stroke="#fff" stroke-width="1.4" stroke-linecap="round" d="M-13-1.5l3 3M6-1.5l3 3" opacity=".7"/>`,
} as const;
const mouths = {
  smile: `<path ${line} d="M-5 8Q0 13 5 8"/>`,
  laugh: `<path fill="${dark}" d="M-7 7H7C7 13 4 16 0 16S-7 13-7 7Z"/><path fill="#ff7a7a" d="M-4 13.5C-2 11.5 2 11.5 4 13.5 2 16-2 16-4 13.5Z"/>`,
  round: `<ellipse cy="11" rx="3.4" ry="4.2" fill="${dark}"/>`,
  sad: `<path ${line} d="M-5 12Q0 7 5 12"/>`,
  flat: `<path ${line} d="M-4 10H4"/>`,
  tongue: `<path fill="#ff6f7f" d="M-1 9.5H5V14a3 3 0 0 1-6 0Z"/><path ${line} d="M-6 8Q0 12 6 8"/>`,
  teeth: `<rect x="-7" y="7" width="14" height="7" rx="3" fill="#fff" stroke="${dark}" stroke-width="1.8"/><path stroke="${dark}" stroke-width="1.2" d="M-2.3 7v7M2.3 7v7M-7 10.5H7"/>`,
  kiss: `<path ${line} d="M-1 7Q3 8 0 10 3 12-1 13"/>`,
} as const;
const cheeks =
  '<g fill="#ff9d8a" opacity=".55"><ellipse cx="-15" cy="6.5" rx="3.6" ry="2.4"/><ellipse cx="15" cy="6.5" rx="3.6" ry="2.4"/></g>';

export type Face = [eyes: keyof typeof eyes, mouth: keyof typeof mouths];
const face = ([look, mouth]: Face, x: number, y: number, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${cheeks}${eyes[look]}${mouths[mouth]}</g>`;

const peel = gradient(['#ffe168', '#ffc928', '#eda50f'], 70);

export const banana = (...expression: Face): Drawing =>
  art(
    100,
    100,
    `<path fill="${gradient(['#fffbe6', '#ffeeb4'], 60)}" d="M50 4C64 4 71 16 72 34L73 70H27L28 34C29 16 36 4 50 4Z"/>
     <path fill="none" stroke="#f1d88c" stroke-width="1.8" stroke-linecap="round" d="M44 10c2-2 5-2 7-1"/>
     <path fill="#e79a0c" d="M29 52C16 50 7 60 6 76 15 68 24 68 32 74ZM71 52C84 50 93 60 94 76 85 68 76 68 68 74Z"/>
     <path fill="${peel}" d="M27 50C34 58 42 60 50 54 58 60 66 58 73 50 77 70 72 88 58 94 54 98 46 98 42 94 28 88 23 70 27 50Z"/>
     ${face(expression, 50, 30, 0.92)}`,
  );

export const bunny = (...expression: Face): Drawing =>
  art(
    100,
    100,
    `<g fill="${gradient(['#ffffff', '#ece7e1'])}" stroke="#d8cfc6" stroke-width="1.2"><path d="M34 44C22 30 20 6 30 4S46 22 45 40ZM66 44C78 30 80 6 70 4S54 22 55 40Z"/>
     <path d="M50 34C74 34 86 48 86 66S72 96 50 96 14 84 14 66 26 34 50 34Z"/></g>
     <path fill="#ffc2c0" d="M35 36C28 26 27 12 31 11S41 24 41 36ZM65 36C72 26 73 12 69 11S59 24 59 36Z"/>
     ${face(expression, 50, 62, 1.25)}`,
  );
