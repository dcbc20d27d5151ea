import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { speak } from '../../i18n/testing';
import { rewardText } from './rewardText';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ['2027-01-03T12:00:00+08:00', 'Announced on 01/04'],
  ['2027-01-04T23:59:00+08:00', 'Announced on 01/04'],
  ['2027-01-05T00:01:00+08:00', ''],
  ['2027-01-06T12:00:00+08:00', ''],
])('at %s, the text for a prize that is given on 5 January is "%s"', (now, text) => {
  speak('en');
  vi.setSystemTime(now);
  expect(rewardText({ reward_time: '2027-01-05' })).toBe(text);
});
