/** Short films without sound, which repeat without a jump. */
import { at, type Drawing, move, put, stack } from '../draw';
import { gradient, ink, lamp, metal } from '../paint';
import { disc, rect } from '../shapes';
import { icon } from './icon';
import { portrait } from './portrait';
import { word } from './word';

const wave = (t: number) => Math.sin(2 * Math.PI * t);
/** Rises from 0 to 1 between two moments, slowly at both ends. */
const smoothstep = (time: number, from: number, to: number): number => {
  const t = Math.min(1, Math.max(0, (time - from) / (to - from)));
  return t * t * (3 - 2 * t);
};

/** The film behind the sign-in page: slow ribbons of light and rising gold dust at night. */
export const goldenNight: Drawing = ({ width: w, height: h, time }) => {
  const ribbon = (phase: number, y: number, opacity: number) => {
    const a = wave(time + phase) * 26;
    const b = wave(time + phase + 0.3) * 34;
    return `<path d="M0 ${y + a}C${w * 0.3} ${y - 70 + b} ${w * 0.6} ${y + 90 - a} ${w} ${y - b}V${y + 34 - b}C${w * 0.6} ${y + 150 - a} ${w * 0.3} ${y - 20 + b} 0 ${y + 62 + a}Z" fill="${ink.gold}" opacity="${opacity}"/>`;
  };
  const dust = Array.from({ length: 46 }, (_, i) => {
    const x = ((i * 73) % 101) / 101;
    const rise = ((i * 37) % 89) / 89 - time * (1 + (i % 2));
    const y = rise - Math.floor(rise);
    return `<circle cx="${(x * w + wave(time + x) * 6).toFixed(1)}" cy="${(y * h).toFixed(1)}" r="${0.7 + (i % 5) * 0.45}" fill="#f6e3ad" opacity="${(0.2 + 0.5 * Math.sin(Math.PI * y)).toFixed(2)}"/>`;
  });
  return `<rect width="${w}" height="${h}" fill="${gradient(['#26221b', '#151412', '#0f0f0f'])}"/><rect width="${w}" height="${h}" fill="${lamp(
    '#d9b46a',
    0.34,
    [0.5 + 0.08 * wave(time), 0.26, 0.62],
  )}"/>${ribbon(0, h * 0.6, 0.1)}${ribbon(0.4, h * 0.68, 0.07)}${ribbon(0.7, h * 0.78, 0.05)}${dust.join('')}`;
};

/** An example of a verification video: a person says four digits to the camera. */
export const sample =
  (who: 'woman' | 'man'): Drawing =>
  (box) => {
    const { width: w, height: h, time } = box;
    const said = Math.floor(time * 5);
    return stack(
      rect(gradient(['#6d5a44', '#3f352b', '#2a2520'])),
      at(0.62, 0.06, 0.3, 0.3, rect('rgba(255,233,190,.28)', { radius: 4 })),
      at(0, 0.2, 1, 0.5, rect(lamp('#ffe2a8', 0.35))),
      () =>
        `<g transform="${move(0, 2 * wave(time * 2))} rotate(${(1.6 * wave(time)).toFixed(2)} ${w / 2} ${h})">${put(0, h * 0.04, w, h, portrait(who, true))(box)}</g>`,
      at(0.06, 0.045, 0.035, 0.026, Math.floor(time * 10) % 2 ? disc('#f94c62') : () => ''),
      at(0.12, 0.035, 0.12, 0.045, word('REC', ink.white)),
      at(0.14, 0.85, 0.72, 0.11, rect('rgba(0,0,0,.55)', { radius: 99 })),
      ...[...'3851'].map((digit, i) =>
        at(0.2 + i * 0.16, 0.872, 0.12, 0.066, word(digit, i < said ? ink.amber : 'rgba(255,255,255,.7)')),
      ),
    )(box);
  };

/** A fingertip that comes, presses once and leaves; x and y are fractions of the picture. */
const finger =
  (x: number, y: number, press: number): Drawing =>
  ({ width, height, time }) => {
    const come = smoothstep(time, press - 0.25, press - 0.05);
    const leave = smoothstep(time, press + 0.1, press + 0.25);
    const down = smoothstep(time, press - 0.05, press) - smoothstep(time, press, press + 0.05);
    const r = 15 - 3 * down;
    return `<circle cx="${x * width}" cy="${y * height + 40 * (1 - come) + 30 * leave}" r="${r}" fill="#fff" fill-opacity=".5" stroke="#fff" stroke-width="2" opacity="${(come * (1 - leave)).toFixed(2)}"/>`;
  };

const wallpaper = rect(gradient(['#4b4438', '#25221e', '#141312'], 60));

/** The phone's own dialog for a permission, on which "allow" is pressed. */
export const allowLocation =
  (texts: { title: [string, string]; choices: [string, string, string] }): Drawing =>
  (box) =>
    stack(
      wallpaper,
      at(0.1, 0.2, 0.8, 0.62, rect('#f7f7f7', { radius: 14 })),
      at(0.42, 0.235, 0.16, 0.11, icon('map-pin', '#3b82f6', { weight: 2.4 })),
      at(0.14, 0.37, 0.72, 0.05, word(texts.title[0], ink.coal, { size: 14 })),
      at(0.14, 0.43, 0.72, 0.05, word(texts.title[1], ink.coal, { size: 14 })),
      ...texts.choices.map((text, i) =>
        stack(
          at(0.1, 0.52 + i * 0.1, 0.8, 0.002, rect('#d4d4d4')),
          i === 1 && box.time > 0.5 && box.time < 0.6
            ? at(0.1, 0.522 + i * 0.1, 0.8, 0.098, rect('#dcdcdc'))
            : () => '',
          at(
            0.16,
            0.548 + i * 0.1,
            0.68,
            0.046,
            word(text, '#2f6fd6', { face: i === 1 ? 'sansBold' : 'sans', size: 13.5 }),
          ),
        ),
      ),
      finger(0.5, 0.67, 0.55),
    )(box);

/** A page of the phone's settings on which one switch is turned on. */
export const turnOn =
  (page: string, rows: [string, string, string], sign: string): Drawing =>
  (box) => {
    const on = smoothstep(box.time, 0.5, 0.58);
    const knob =
      (x: number): Drawing =>
      ({ width, height }) =>
        `<rect width="${width}" height="${height}" rx="${height / 2}" fill="#d9d9d9"/><rect width="${width}" height="${height}" rx="${height / 2}" fill="#34c05a" opacity="${x}"/><circle cx="${height / 2 + x * (width - height)}" cy="${height / 2}" r="${height / 2 - 1.5}" fill="#fff"/>`;
    return stack(
      rect('#efeff2'),
      at(0.3, 0.06, 0.4, 0.07, word(page, ink.coal, { size: 14 })),
      at(0.04, 0.2, 0.92, 0.66, rect('#fff', { radius: 10 })),
      ...rows.map((text, i) =>
        stack(
          at(
            0.08,
            0.25 + i * 0.21,
            0.1,
            0.14,
            stack(
              rect(i === 1 ? metal.softGold : '#b9c2cc', { radius: 5 }),
              at(
                0.2,
                0.2,
                0.6,
                0.6,
                icon(i === 1 ? sign : i ? 'image' : 'camera', ink.white, { weight: 1.6 }),
              ),
            ),
          ),
          at(
            0.22,
            0.285 + i * 0.21,
            0.5,
            0.07,
            word(text, ink.coal, { align: 'left', face: 'sans', size: 13 }),
          ),
          at(0.8, 0.27 + i * 0.21, 0.12, 0.1, knob(i === 1 ? on : i ? 0 : 1)),
        ),
      ),
      finger(0.86, 0.53, 0.5),
    )(box);
  };
