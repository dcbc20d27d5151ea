import { expect, test } from 'vitest';
import { isMatchVersion } from './versions';

test.each([
  ['2.9.2', '2.9.2', true],
  ['2.9.2-beta', '2.9.2', true],
  ['3.0.0', '2.9.2', true],
  ['2.9.2', '2.9.3', false],
  ['2.9.2', '2.10.0', false],
  ['2.9.2', '2.9', false],
  ['2.9.2', '2.9.x', false],
])('%s is at or above %s: %s', (running, required, expected) => {
  expect(isMatchVersion(running, required)).toBe(expected);
});
