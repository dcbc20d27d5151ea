/**
 * The timeline of the gift animation, in milliseconds from its start. Random values make each opening look
 * different.
 */

type Stop = [at: number, value: number];

const between = (least: number, most: number) => Math.round(least + Math.random() * (most - least));

export const lidOff = 891;
export const end = 4023;

/** The rotation of the box in degrees: it lands upright, and is then shaken from side to side. */
export const shakes = (): Stop[] => [
  [0, -40],
  [417, 0],
  [421, 0],
  [532, between(-30, -15)],
  [615, between(15, 30)],
  [670, between(-30, -15)],
  [753, between(15, 30)],
  [808, 0],
];

const fading = 416;
const rising = 1666;
/** When each of the six sparks around an opened gift appears, in milliseconds from the start. */
const appearsAt = [1109, 1109, 1525, 1525, 1941, 2357];
const fadesAt = [2357, 2357, 2773, 2773, 3189, 3605];

/** Returns the path of a spark, which starts near the middle and drifts up and outwards. */
export function sparkle(at: number, windowWidth: number): Record<'x' | 'y' | 'seen', Stop[]> {
  const [start, leave] = [appearsAt[at], fadesAt[at]];
  const reach = windowWidth / 2 - 100;
  const x = between(-reach, reach);
  const y = between(30, 50);
  return {
    x: [
      [start, x],
      [start + rising, x + (x < 0 ? between(-60, -30) : between(30, 60))],
    ],
    y: [
      [start, y],
      [start + rising, y - between(100, 130)],
    ],
    seen: [
      [start, 0],
      [start + fading, 1],
      [leave, 1],
      [leave + fading, 0],
    ],
  };
}
