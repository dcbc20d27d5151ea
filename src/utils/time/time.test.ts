import { autorun } from 'mobx';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import { speak } from '../../i18n/testing';
import { PartyStatus } from '../../models/party/enums';
import {
  chatTimeShowPipe,
  partyStartTimeShowPipe,
  timeShowPipe,
  worldWallItemTimeshowPipe,
  worldWallMsgCenterTimeshowPipe,
} from './calendar';
import { dateFormat } from './dateFormat';
import { nextServiceHour, serviceDay } from './serviceTime';
import { TimeUtils } from './TimeUtils';

const at = (text: string) => new Date(`${text}:00`).getTime();
const both = (tell: () => unknown) =>
  (['zh', 'en'] as const).map((lang) => {
    speak(lang);
    return tell();
  });

beforeEach(() => {
  speak('en');
  vi.useFakeTimers({ toFake: ['Date'], now: at('2020-03-10T15:00') });
});
afterEach(() => vi.useRealTimers());

test.each([
  ['2020-03-10T00:00', '0:00', '0:00'],
  ['2020-03-09T23:59', '昨天 23:59', 'Yesterday 23:59'],
  ['2020-03-08T09:05', '前天 9:05', '2 days ago 9:05'],
  ['2020-03-07T09:05', '星期六 9:05', 'Sat 9:05'],
  ['2020-03-04T00:00', '星期三 0:00', 'Wed 0:00'],
  ['2020-03-03T23:59', '3月3日 23:59', 'Mar 3 23:59'],
  ['2019-03-11T09:05', '3月11日 9:05', 'Mar 11 9:05'],
  ['2019-03-10T09:05', '2019年3月10日 9:05', 'Mar 10, 2019 9:05'],
  ['2020-03-11T00:00', '2020年3月11日 0:00', 'Mar 11, 2020 0:00'],
])('a message of %s is labelled %s, %s', (time, ...expected) => {
  expect(both(() => chatTimeShowPipe(at(time)))).toEqual(expected);
});

test("today's messages are labelled as today's although the phone's clock is a day behind", () => {
  const { appStore } = createStores();
  appStore.timeCorrect = { serveTime: at('2020-03-11T15:00'), localTime: monotonicNow() };
  const [today, post] = [at('2020-03-11T09:05'), at('2020-03-11T14:30') / 1000];
  expect([chatTimeShowPipe(today), worldWallItemTimeshowPipe(post)]).toEqual(['9:05', '30 mins ago']);
  appStore.timeCorrect = undefined;
});

test('ages on the screen are updated as time passes', () => {
  vi.useFakeTimers({ now: at('2020-03-10T23:58') });
  const said = at('2020-03-10T23:50') / 1000;
  const shown: string[] = [];
  const leave = autorun(() => void shown.push(`${timeShowPipe(said)}, ${worldWallItemTimeshowPipe(said)}`));
  vi.advanceTimersByTime(2 * 60_000);
  expect(shown).toEqual(['23:50, 8 mins ago', '23:50, 9 mins ago', 'Yesterday, 10 mins ago']);
  leave();
  expect(vi.getTimerCount()).toBe(0);
});

test('a row shows either the time or the day', () => {
  const label = (time: string) => timeShowPipe(at(time) / 1000);
  expect(both(() => label('2020-03-10T00:00'))).toEqual(['0:00', '0:00']);
  expect(both(() => label('2020-03-07T09:05'))).toEqual(['星期六', 'Sat']);
});

test.each([
  ['2020-03-10T00:05', '0:05', '0:05'],
  ['2020-03-09T23:59', '昨天 23:59', 'Yesterday 23:59'],
  ['2020-03-08T09:07', '前天 9:07', '2 days ago 9:07'],
  ['2019-03-05T09:07', '3月5日 9:07', 'Mar 5 9:07'],
])('a comment of %s is labelled %s, %s', (time, ...expected) => {
  expect(both(() => worldWallMsgCenterTimeshowPipe(at(time) / 1000))).toEqual(expected);
});

const [hour, day] = [60, 24 * 60];
test.each([
  [-5, '1分钟前', '1 min ago'],
  [1, '1分钟前', '1 min ago'],
  [59, '59分钟前', '59 mins ago'],
  [61, '1小时前', '1 hour ago'],
  [23 * hour, '23小时前', '23 hours ago'],
  [30 * hour, '昨天', 'Yesterday'],
  [50 * hour, '前天', '2 days ago'],
  [364 * day, '364天前', '364 days ago'],
  [400 * day, '1年前', '1 year ago'],
  [800 * day, '2年前', '2 years ago'],
])('a post of %i minutes ago is labelled %s, %s', (minutes, ...expected) => {
  expect(both(() => worldWallItemTimeshowPipe(Date.now() / 1000 - minutes * 60))).toEqual(expected);
});

describe('the twelve-hour clock', () => {
  test.each([
    ['2020-03-01T00:00', '3月1日 上午00:00', 'Mar 1 at 12:00AM', '3月01日 上午 00:00', '3/01 12:00 AM'],
    ['2020-03-05T00:30', '3月5日 上午00:30', 'Mar 5 at 12:30AM', '3月05日 上午 00:30', '3/05 12:30 AM'],
    ['2020-03-05T09:05', '3月5日 上午09:05', 'Mar 5 at 09:05AM', '3月05日 上午 09:05', '3/05 09:05 AM'],
    ['2020-03-05T12:00', '3月5日 下午12:00', 'Mar 5 at 12:00PM', '3月05日 下午 12:00', '3/05 12:00 PM'],
    ['2020-03-05T12:30', '3月5日 下午12:30', 'Mar 5 at 12:30PM', '3月05日 下午 12:30', '3/05 12:30 PM'],
    ['2020-03-05T13:05', '3月5日 下午01:05', 'Mar 5 at 01:05PM', '3月05日 下午 01:05', '3/05 01:05 PM'],
  ])('%s', (time, cardZh, cardEn, partyZh, partyEn) => {
    expect(both(() => TimeUtils.getTime(at(time) / 1000))).toEqual([cardZh, cardEn]);
    expect(both(() => TimeUtils.formatPartyTime(at(time)))).toEqual([partyZh, partyEn]);
  });

  test('a party that is running or over shows that in place of its time', () => {
    expect(TimeUtils.getTime(at('2020-03-05T09:05') / 1000, PartyStatus.Started)).toBe('In progress');
    expect(TimeUtils.getTime(0, PartyStatus.Approved)).toBe('In progress');
    expect(TimeUtils.getTime(0, PartyStatus.Ended)).toBe('Finished');
    expect(TimeUtils.getTime(0, PartyStatus.UnderCheck)).toBe('Now');
    expect(TimeUtils.getTime(0, PartyStatus.Rejected)).toBe('');
  });
});

test.each([
  [0, '1分钟', 'a minute'],
  [1, '1分钟', 'a minute'],
  [59, '59分钟', '59 minutes'],
  [60, '1小时', 'an hour'],
  [90, '1小时', 'an hour'],
  [120, '2小时', '2 hours'],
  [2880, '48小时', '48 hours'],
])('a red packet that stays open for %d minutes', (minutes, ...expected) => {
  expect(both(() => TimeUtils.formatRedPacketExpireTime(minutes))).toEqual(expected);
});

test.each([
  [30 / 60, '1分钟'],
  [59.9, '59分钟'],
  [60, '1小时'],
  [23 * 60 + 59, '23小时'],
  [24 * 60, undefined],
  [Number.NaN, undefined],
])('online %d minutes ago', (minutes, expected) => {
  expect(TimeUtils.getTimeDiffDesp(Date.now() - minutes * 60_000)).toBe(expected);
});

test.each([
  ['2026-12-31T20:59:59.400+08:00', '2026-12-31T21:00:00+08:00'],
  ['2026-12-31T21:00:00+08:00', '2027-01-01T21:00:00+08:00'],
  ['2026-12-31T09:30:00+08:00', '2026-12-31T21:00:00+08:00'],
])("after %s, the service's clock next shows 21:00 at %s", (now, evening) => {
  expect(nextServiceHour(Date.parse(now), 21)).toBe(Date.parse(evening));
});

test('times of the service are those of its own zone, wherever the phone is', () => {
  expect(TimeUtils.getDateFromServeString('2019-03-05 13:05:09')).toEqual(new Date('2019-03-05T05:05:09Z'));
  expect(serviceDay(Date.parse('2019-03-05T16:00:00Z'))).toBe('2019-03-06');
  expect(TimeUtils.getDateFromServeString('2019-03-05')).toBeUndefined();

  expect(both(() => partyStartTimeShowPipe(at('2019-03-05T09:05') / 1000))).toEqual([
    '3月5日星期二9:05',
    'Mar 5, Tues 9:05',
  ]);
});

test.each([
  ['10:00', '10:04', true],
  ['10:00', '10:05', false],
  ['10:58', '11:01', false],
])('messages of %s and %s share a time label: %s', (a, b, expected) => {
  const [from, to] = [at(`2020-03-05T${a}`), at(`2020-03-05T${b}`)];
  expect(TimeUtils.checkTimespanWithinAppointMin(from, to)).toBe(expected);
  expect(TimeUtils.checkTimespanWithinAppointMin(to, from)).toBe(expected);
});

test('only the last typed input is searched for', async () => {
  vi.useRealTimers();
  const searched: string[] = [];
  const type = (text: string) => dateFormat.runLeastLimit(60).then(() => searched.push(text));
  type('a');
  await dateFormat.sleep(30);
  type('ab');
  await dateFormat.sleep(100);
  expect(searched).toEqual(['ab']);
});

test.each([
  ['2020-03-10T14:00', '2020-03-10T14:00'],
  ['2020-03-10T15:01', '2020-03-10T15:01'],
  ['2031-01-01T00:00', '2020-03-10T15:00'],
])('an event that the service dates %s counts as one of %s', (told, happened) => {
  speak('en');
  expect(TimeUtils.happened(at(told))).toBe(at(happened));
  expect(TimeUtils.happened('soon')).toBe(at('2020-03-10T15:00'));
});
