/** The house's own sign: a raven in gold. */
import { art, at, type Drawing, stack } from '../draw';
import { gradient, ink, metal, type Paint, radial } from '../paint';
import { disc, rect } from '../shapes';

export const raven = (paint: Paint = metal.gold, eye: Paint = ink.night): Drawing =>
  art(
    100,
    100,
    `<path fill="${paint}" d="M97 37C90 31 84 28 79 27 75 17 65 12 55 15 44 18 38 28 34 38 27 55 15 70 2 82L18 79 12 91C27 87 42 83 54 78 70 71 79 58 80 44 86 42 92 40 97 37Z"/>
     <path fill="none" stroke="${eye}" stroke-width="2.6" stroke-linecap="round" d="M57 40C55 56 43 68 27 74M66 44C63 59 54 69 43 75"/>
     <circle cx="66" cy="27" r="3.4" fill="${eye}"/>`,
  );

/** The sign on its near-black ground, as on the phone's home screen. */
export const appIcon = (radius: number): Drawing =>
  stack(
    rect(gradient(['#2c2822', '#141312'], 60), { radius }),
    rect(
      radial(
        [
          ['#d9b46a', 0, 0.28],
          ['#d9b46a', 1, 0],
        ],
        [0.5, 0.42, 0.55],
      ),
      { radius },
    ),
    at(0.19, 0.19, 0.62, 0.62, raven()),
  );

export const roundSign: Drawing = stack(disc(metal.night, metal.gold, 1.2), at(0.2, 0.2, 0.6, 0.6, raven()));
