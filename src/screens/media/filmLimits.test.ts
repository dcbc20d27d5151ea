import { beforeAll, expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { type FilmLimits, objection } from './filmLimits';

beforeAll(() => speak('en'));

const mb50 = 50 * 1024 * 1024;

test.each<[number, number | undefined, FilmLimits, string | undefined]>([
  [60_000, mb50, {}, undefined],
  [60_000, mb50 + 1, {}, 'Video should not be larger than 50MB.'],
  [60_000, undefined, {}, undefined],
  [
    60_000,
    3 * mb50,
    { limitDuration: 14_500 },
    'Only the first 15 seconds of the video will be uploaded, continue?',
  ],
  [60_000, 5 * mb50, { limitDuration: 14_500 }, 'Video should not be larger than 50MB.'],
  [300_500, 1, { limitDuration: 0 }, undefined],
  [300_501, 1, {}, 'Only the first 5 minutes of the video will be uploaded, continue?'],
  [
    15_001,
    1,
    { limitDuration: 14_500 },
    'Only the first 15 seconds of the video will be uploaded, continue?',
  ],
  [9500, 1, {}, undefined],
  [9499, 1, {}, 'Please upload a video longer than 10 seconds .'],
  [9499, 1, { type: 'task' }, 'Please upload a video longer than 10 seconds.'],
  [999, 1, { minDuration: 1500, type: 'task' }, 'Video is too short.'],
])('a film of %i ms and %s bytes, %j: %s', (duration, bytes, limits, expected) => {
  const found = objection(duration, bytes, limits);
  expect(found?.dialog.content).toBe(expected);
  expect(found?.acceptable ?? false).toBe(expected?.startsWith('Only') ?? false);
});
