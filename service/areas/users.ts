import type { Call } from '../backend';
import { baseOf, editableFields, ownRecord, publicRecord } from '../people';
import { Refusal } from '../refusal';

export const info = ({ backend, me, query }: Call) =>
  query.user_id && query.user_id !== me.id
    ? publicRecord(backend, backend.member(query.user_id))
    : ownRecord(backend, me);

export const baseInfo = ({ backend, query }: Call) => baseOf(backend, backend.member(query.user_id));

/**
 * Changes the own record. While somebody registers, the same call also carries the answers of the first steps:
 * the gender, which is chosen once, and the basic information.
 */
export function update({ backend, me, body }: Call) {
  if (body.gender !== undefined && body.gender !== null && me.info.flag_check !== 2) {
    if (body.gender !== 0 && body.gender !== 1) throw new Refusal('Wrong Gender');
    me.info.gender = body.gender;
    // Women choose nobody at first, men have been offered somebody already.
    if (body.gender === 1) me.register.liked_user_num = 10;
  }
  Object.assign(me.info, editableFields(body));
  if (typeof body.wechat === 'string') me.register.wechat = body.wechat;
  if (me.info.nickname && me.register.wechat) stepDone(me, 1);
  return ownRecord(backend, me);
}

/** With the last open step the application waits for its decision. */
export function stepDone(me: Call['me'], step: number): void {
  if (me.info.flag_check !== 0) return;
  me.info.register_steps = me.info.register_steps.filter((open) => open.step !== step);
  if (!me.info.register_steps.length) me.info.flag_check = 1;
}

export const registerInfo = ({ me }: Call) => me.register;

export function language({ me, body }: Call<{ language: string }>) {
  me.info.language = body.language === 'ch' ? 'ch' : 'en';
  return {};
}

export function registrationId({ me, body }: Call<{ registration_id: string }>) {
  me.info.registration_id = body.registration_id;
  return {};
}

export const areaCode = () => ({ area_code: '+86' });
export const track = () => ({});

export const queue = ({ backend, me }: Call) => ({
  num: Object.values(backend.state.members).filter(
    ({ id, info }) => info.flag_check === 1 && Number(id) < Number(me.id),
  ).length,
});
