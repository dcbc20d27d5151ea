import { expect, test } from 'vitest';
import { speak } from '../../../i18n/testing';
import { hoursLeft, minutesLeft } from './timeLeft';

test.each([
  [hoursLeft, 3725, '1 hour 02 mins remaining', '剩余 1时02分'],
  [hoursLeft, 7200, '2 hours 00 min remaining', '剩余 2时00分'],
  [hoursLeft, 3599, '1 hour 00 min remaining', '剩余 1时00分'],
  [hoursLeft, 59, '0 hour 01 min remaining', '剩余 0时01分'],
  [hoursLeft, 0, '', ''],
  [minutesLeft, 125, '2 mins 05 secs remaining', '剩余 2分05秒'],
  [minutesLeft, 61, '1 min 01 sec remaining', '剩余 1分01秒'],
  [minutesLeft, 0, '', ''],
])('%o of %i seconds returns %j', (tell, seconds, english, chinese) => {
  speak('en');
  expect(tell(seconds)).toBe(english);
  speak('zh');
  expect(tell(seconds)).toBe(chinese);
});
