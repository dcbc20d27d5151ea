import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { speak } from '../../i18n/testing';
import { Gender, type UserInfo } from '../../models/user';
import { onlineText } from '../../utils/time/onlineText';
import { badgesOf } from './badgesOf';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date('2020-03-10T15:00:00') }));
afterEach(() => vi.useRealTimers());

const away = (minutes: number) => ({
  flag_online: 2,
  offline_at: new Date(Date.now() + (8 * 60 - minutes) * 60_000).toISOString().slice(0, 19).replace('T', ' '),
});

test.each<[string, () => Partial<UserInfo>, zh: string, en: string]>([
  ['online', () => ({ flag_online: 1 }), '在线', 'Online'],
  ['offline since a moment ago', () => away(0), '1分钟前在线', '1 minute ago'],
  ['offline for two hours', () => away(125), '2小时前在线', '2 hours ago'],
  ['offline for nearly a day', () => away(23 * 60 + 59), '23小时前在线', '23 hours ago'],
  ['offline for a day', () => away(24 * 60), '', ''],
  ['online, but hidden', () => ({ flag_online: 1, flag_invisible: -1 }), '隐身', 'Appear Offline'],
  ['unknown', () => ({}), '', ''],
])('the online state of a member who is %s', (_, user, zh, en) => {
  const told = (['zh', 'en'] as const).map((lang) => {
    speak(lang);
    return onlineText(user() as UserInfo);
  });
  expect(told).toEqual([zh, en]);
});

const woman = { gender: Gender.woman, vip: 5, is_new: 1, certify_video: null } as const;
test.each([
  ['a new woman to others', woman, false, { isNew: true, vip: 0, isVerified: false }],
  ['a new woman to herself', woman, true, { isNew: false, vip: 5, isVerified: true }],
  ['a new man', { ...woman, gender: Gender.man }, false, { isNew: false, vip: 5, isVerified: false }],
  ['a member whose record isn’t loaded', {}, false, { isNew: false, vip: 0, isVerified: false }],
])('the badges of %s', (_, user, isOwn, expected) => {
  expect(badgesOf(user, isOwn)).toEqual(expected);
});
