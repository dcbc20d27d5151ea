import { afterEach, expect, test, vi } from 'vitest';
import { speak } from '../../i18n/testing';
import { ownMoment, timeInChina, withOwnTime } from './ownTime';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['Asia/Shanghai', 'Everyday 12:00', '2027-01-02 23:30:00', ''],
  ['Australia/Sydney', 'Everyday 12:00 (15:00 your time)', '2027-01-03 02:30:00', ' (Jan 7, 23:30 in China)'],
  ['America/New_York', 'Everyday 12:00 (23:00 your time)', '2027-01-02 10:30:00', ' (23:30 in China)'],
])('times of the service and of appointments, on a phone in %s', (zone, daily, moment, appointment) => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-01-02T04:00:00Z') });
  vi.stubEnv('TZ', zone);
  speak('en');
  expect(withOwnTime('Everyday 12:00')).toBe(daily);
  expect(ownMoment('2027-01-02 23:30:00')).toBe(moment);
  expect(timeInChina(Date.parse('2027-01-07T15:30:00Z'))).toBe(appointment);
  expect(timeInChina(Number.NaN)).toBe('');
  vi.useRealTimers();
});
