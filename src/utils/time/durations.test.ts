import { expect, test } from 'vitest';
import { chatVideoCallTimeShowPipe, videoDurationPipe } from './durations';

test.each([
  [undefined, '00:00', ''],
  [499, '00:00', '00:00'],
  [59_500, '01:00', '01:00'],
  [3_599_499, '59:59', '59:59'],
  [3_599_500, '60:00', '1:00:00'],
  [36_000_000, '600:00', '10:00:00'],
])('%s ms: a film of %s, a call of %s', (ms, film, call) => {
  expect(videoDurationPipe(ms)).toBe(film);
  expect(chatVideoCallTimeShowPipe(ms)).toBe(call);
});
