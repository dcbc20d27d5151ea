/** The app's logo: a golden raven. */
import { art, at, type Drawing, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { disc, rect } from '../shapes';

export const raven = (paint: Paint = metal.gold, cuts: Paint = ink.night): Drawing =>
  art(
    100,
    100,
    `<path fill="${paint}" d="M98 33C91 26 84 22.5 76 21.5 71 13 60 9 50 14 41 18.5 38 27 33 36 25 51 14 65 1 78L14 77 7 92C22 89 37 86 49 80.5 65 73 74 60 75.5 45 75.7 41.5 77 39.5 79.5 38.8 86 38.5 92 37 98 33Z"/>
     <g fill="${cuts}"><path d="M53 33C54 54 37 71 9 88.5 41 76 61 57 53 33ZM64.5 42C65 59 52 72 32 82.5 55 76 71 61 64.5 42Z"/><path d="M98 33C91 30.6 84 30.5 76 32.3 84 32.6 91 33.4 98 33Z"/><circle cx="64" cy="22.5" r="2.7"/></g>`,
  );

/** The app's icon on the phone's home screen. */
export const appIcon = (radius: number): Drawing =>
  stack(
    rect(gradient(['#2c2822', '#141312'], 60), { radius }),
    rect(lamp('#d9b46a', 0.28, [0.5, 0.42, 0.55]), { radius }),
    at(0.19, 0.19, 0.62, 0.62, raven()),
  );

export const roundSign: Drawing = stack(disc(metal.night, metal.gold, 1.2), at(0.2, 0.2, 0.6, 0.6, raven()));
