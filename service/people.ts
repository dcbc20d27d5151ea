import type { Backend } from './backend';
import { type Phone, samePhone } from './sms';
import type { Member, MemberInfo } from './state';

/** What a member may change of its own record; all else in a sent record is left alone. */
const editable = new Set([
  ...['nickname', 'signature', 'birthday', 'stature', 'weight', 'bwh', 'education', 'profession', 'trade'],
  ...['position', 'school', 'interest', 'introduction', 'pet_type', 'pet_name', 'smoking', 'drinking'],
  ...['annual_income', 'asset', 'lifestyle', 'sports', 'db_sync', 'information_flag', 'register_photo_num'],
  ...['longitude', 'latitude', 'auto_choice_girl', 'city'],
]);

export const editableFields = (body: Record<string, unknown>): Partial<MemberInfo> =>
  Object.fromEntries(Object.entries(body).filter(([field]) => editable.has(field)));

export const memberByPhone = (backend: Backend, phone: Phone): Member | undefined =>
  Object.values(backend.state.members).find((member) => samePhone(member, phone));

/** A new account: it knows its number and nothing else yet. */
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
      register_steps: [{ step: 1 }, { step: 2 }, { step: 3 }],
      language: 'en',
    },
    register: { liked_user_num: 0, flag_quick: 0, flag_mask: 0, wechat: '' },
  };
  backend.state.members[id] = member;
  return member;
}

/** What every list and message shows of a member. */
export const baseOf = (backend: Backend, { id, info }: Member) => ({
  id,
  nickname: info.nickname,
  avatar: backend.address(info.avatar),
  vip: info.vip,
  avatar_frame: info.avatar_frame,
});

/** The whole record, for its owner only. */
export const ownRecord = (backend: Backend, member: Member) => ({
  flag_invisible: 1,
  flag_address: 1,
  flag_tourist_new: 0,
  flag_tourist_expire: 0,
  withdraw_rate: 0.5,
  ...member.info,
  ...baseOf(backend, member),
  mobile: member.mobile,
  area_code: member.area_code,
  flag_password: member.password ? 1 : 0,
});

const notForOthers = new Set([
  ...['diamond', 'ticket', 'total_ticket', 'flag_check', 'register_steps', 'rejected_reason', 'language'],
  ...['longitude', 'latitude', 'information_flag', 'db_sync', 'registration_id', 'register_photo_num'],
]);

/** What other members see on somebody's page. */
export const publicRecord = (backend: Backend, member: Member) => ({
  ...Object.fromEntries(Object.entries(member.info).filter(([field]) => !notForOthers.has(field))),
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
