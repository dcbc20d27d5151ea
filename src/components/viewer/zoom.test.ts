import { expect, test } from 'vitest';
import { drag, enlarged, fitted, turn, whole, zoom } from './zoom';

const page = { width: 300, height: 600 };
const sizes = { page, picture: page };

test.each([
  ['not at all, however fast', 0, 9, 0],
  ['a little, slowly', -40, -0.05, 0],
  ['a little, with a flick to the next', -40, -0.5, 1],
  ['a little, with a flick to the one before', 40, 0.5, -1],
  ['more than half', -151, 0, 1],
  ['more than half, then flicked back', -200, 0.5, 0],
])('letting go of a page that was dragged %s', (_, beyond, speed, expected) => {
  expect(turn(beyond, speed, page.width, 0.1)).toBe(expected);
});

test('a large picture moves to its edge, then the next page follows', () => {
  const large = { scale: 2, x: 0, y: 0 };
  expect(drag(large, -100, 50, sizes)).toEqual({ place: { scale: 2, x: -100, y: 50 }, beyond: 0 });
  expect(drag(large, -170, 999, sizes)).toEqual({ place: { scale: 2, x: -150, y: 300 }, beyond: -20 });
  expect(drag(whole, -20, 80, sizes)).toEqual({ place: whole, beyond: -20 });
});

test('zooming keeps what lies between the fingers, and never shows what is beside the picture', () => {
  expect(zoom(whole, 2, { x: 100, y: -200 }, sizes)).toEqual({ scale: 2, x: -100, y: 200 });
  expect(zoom({ scale: 2, x: -150, y: 0 }, 1.5, { x: 0, y: 0 }, sizes)).toEqual({ scale: 1.5, x: -75, y: 0 });
  expect(zoom({ scale: 2, x: -100, y: 200 }, 0.3, { x: 9, y: 9 }, sizes)).toEqual(whole);
});

test('a long screenshot can be made as wide as the page, and is moved only along its length', () => {
  const long = { page, picture: fitted({ width: 1000, height: 20_000 }, page) };
  const read = enlarged({ x: 0, y: -290 }, long);
  expect(read).toEqual({ scale: 10, x: 0, y: 2610 });
  expect(drag(read, -20, 999, long)).toEqual({ place: { scale: 10, x: 0, y: 2700 }, beyond: -20 });
});
