import { splitNames } from '../src/utils/text/splitNames';
import type { Backend } from './backend';
import { ratesOf } from './rates';
import { type Phone, samePhone } from './sms';
import type { Member } from './state';
import { dateOf, timeText } from './zone';

export const memberByPhone = (backend: Backend, phone: Phone): Member | undefined =>
  Object.values(backend.state.members).find((member) => samePhone(member, phone));

/** Creates an account that has only a phone number. */
export function newMember(backend: Backend, { mobile, area_code }: Phone): Member {
  const id = String(++backend.state.lastMember);
  const member: Member = {
    id,
    area_code,
    mobile,
    info: {
      nickname: '',
      avatar: `/media/avatar/${id}.png`,
      gender: null,
      vip: 0,
      avatar_frame: 0,
      diamond: 0,
      ticket: 0,
      total_ticket: 0,
      flag_check: 0,
      information_flag: 0,
      is_new: 1,
      register_steps: [{ step: 1 }, { step: 2 }, { step: 3 }],
      language: 'en',
    },
    register: { liked_user_num: 0, flag_quick: 0, flag_mask: 0, wechat: '' },
  };
  backend.state.members[id] = member;
  // A new account is saved at once: if the process ended first, somebody else would get the same id.
  backend.store.save();
  return member;
}

/** The fields of a member that every list and message contains. */
export const baseOf = (backend: Backend, { id, info }: Member) => ({
  id,
  nickname: info.nickname,
  avatar: backend.address(info.avatar),
  vip: info.vip,
  avatar_frame: info.avatar_frame,
});

/** The fields that most records contain of a member. */
export function personOf(backend: Backend, id: string) {
  const { nickname, avatar, vip } = baseOf(backend, backend.member(id));
  return { id, nickname, avatar, vip };
}

/** The fields that most records contain of a member, with the id as `user_id`. */
export function userOf(backend: Backend, id: string) {
  const { id: user_id, ...shown } = personOf(backend, id);
  return { user_id, ...shown };
}

/** The last day of each zodiac sign: 119 is January 19th. */
const signs = Object.entries({
  摩羯座: 119,
  水瓶座: 218,
  双鱼座: 320,
  白羊座: 419,
  金牛座: 520,
  双子座: 621,
  巨蟹座: 722,
  狮子座: 822,
  处女座: 922,
  天秤座: 1023,
  天蝎座: 1122,
  射手座: 1221,
});

function ageAndZodiac(backend: Backend, birthday?: string | null) {
  const [year, month, day] = (birthday ?? '').split('-').map(Number);
  if (!year || !month) return { age: null, zodiac: null };
  const [thisYear, thisMonth, today] = dateOf(backend.clock.now());
  const birthdayCame = thisMonth * 100 + today >= month * 100 + day;
  const sign = signs.find(([, last]) => month * 100 + day <= last) ?? signs[0];
  return { age: thisYear - year - (birthdayCame ? 0 : 1), zodiac: sign[0] };
}

/** Whether a member is online, and when he was last seen. */
export const presenceOf = (backend: Backend, { id, seen }: Member) => ({
  flag_online: backend.post.connected(id) ? 1 : 2,
  offline_at: timeText(seen ?? backend.clock.now()),
});

/** A member's name and picture, with city, age and zodiac sign. */
export const lookOf = (backend: Backend, member: Member) => {
  const { nickname, avatar, vip } = baseOf(backend, member);
  const { city, flag_address = 1 } = member.info;
  return { nickname, avatar, vip, city, flag_address, ...ageAndZodiac(backend, member.info.birthday) };
};

/** A member's whole record, which nobody else gets. */
export const ownRecord = (backend: Backend, member: Member) => ({
  flag_invisible: 1,
  flag_address: 1,
  flag_tourist_new: 0,
  flag_tourist_expire: 0,
  withdraw_rate: ratesOf(backend, member).total_withdraw_rate,
  ...member.info,
  ...ageAndZodiac(backend, member.info.birthday),
  ...baseOf(backend, member),
  flag_quick: member.register.flag_quick,
  flag_mask: member.register.flag_mask,
  mobile: member.mobile,
  area_code: member.area_code,
  flag_password: member.password ? 1 : 0,
});

const notForOthers = new Set(
  splitNames(`
    diamond ticket total_ticket flag_check register_steps rejected_reason language reputation longitude
    latitude information_flag db_sync registration_id register_photo_num
  `),
);

/** What other members see on somebody's page. */
export const publicRecord = (backend: Backend, member: Member) => ({
  ...Object.fromEntries(Object.entries(member.info).filter(([field]) => !notForOthers.has(field))),
  ...ageAndZodiac(backend, member.info.birthday),
  ...presenceOf(backend, member),
  ...baseOf(backend, member),
});

export const areFriends = (backend: Backend, a: string, b: string): boolean =>
  Boolean(backend.state.friends[a]?.[b]);

export function befriend(backend: Backend, a: string, b: string): void {
  for (const [one, other] of [
    [a, b],
    [b, a],
  ]) {
    backend.state.friends[one] ??= {};
    backend.state.friends[one][other] ??= { flag_top: 0, flag_mask: 0, since: backend.clock.seconds() };
  }
}

/** Writes into a member's list of notices. */
export function addNotice(backend: Backend, to: string, content: string, user?: string): void {
  const created_at = backend.clock.seconds();
  backend.state.notices.push({ to, content, user, avatar_type: user ? 2 : 3, created_at });
  backend.post.send(to, 'message_center', { created_at, server_time: created_at });
}
