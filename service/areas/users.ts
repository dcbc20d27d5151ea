import type { userApi } from '../../src/api/userApi';
import { Flag } from '../../src/core/enums';
import { Gender } from '../../src/models/user';
import type { Answers, Handler } from '../backend';
import { baseOf, editableFields, notUnderCheck, ownRecord, publicRecord, stepDone } from '../people';
import { Refusal } from '../refusal';
import type { Member } from '../state';
import { standingOf } from './competitions';
import { sportsOf } from './profile';
import { certifyVideo } from './strangers';

export const info: Answers<typeof userApi.getOwnInfo> = ({ backend, me, query }) => {
  const member = query.user_id ? backend.member(query.user_id) : me;
  return {
    ...(member === me ? ownRecord(backend, me) : publicRecord(backend, member)),
    certify_video: certifyVideo(backend, member),
    competition: standingOf(backend, member.id),
  };
};

export const baseInfo: Answers<typeof userApi.getBaseUserInfo> = ({ backend, query }) =>
  baseOf(backend, backend.member(query.user_id));

/**
 * Changes the own record. While somebody registers, the same call also carries the answers of the first steps:
 * the gender, which is chosen once, and the basic information.
 */
export const update: Answers<typeof userApi.updateUserInfo> = ({ backend, me, body }) => {
  if (body.gender !== undefined && body.gender !== null && me.info.flag_check !== 2) {
    if (!(body.gender in Gender)) throw new Refusal('Wrong Gender');
    me.info.gender = body.gender;
    // A man counts as having liked enough women; he picks them in another place.
    if (body.gender === Gender.man) me.register.liked_user_num = 10;
  }
  if (body.nickname !== undefined && body.nickname !== me.info.nickname) rename(me, String(body.nickname));
  Object.assign(me.info, editableFields(body));
  if (Array.isArray(body.sports)) me.info.sports = sportsOf(body.sports);
  if (body.register_photo_num) notUnderCheck(me);
  if (body.register_photo_num) me.info.photos_due = Number(body.register_photo_num);
  if (typeof body.wechat === 'string') me.register.wechat = body.wechat;
  if (me.info.nickname && me.register.wechat) stepDone(me, 1);
  const photosOpen = me.info.register_steps.some(({ step }) => step === 2);
  return { ...ownRecord(backend, me), register_step_2: photosOpen ? Flag.no : Flag.yes };
};

/** Later on a new name takes one of the member's chances. */
function rename(me: Member, nickname: string): void {
  if (nickname.length > 16) throw new Refusal('User Nickname Too Long');
  if (!nickname.trim()) throw new Refusal('User Nickname Invalid');
  if (me.info.flag_check !== 2) return;
  const chances = Number(me.info.nickname_chances ?? 1);
  if (!chances) throw new Refusal('No Chance Left');
  me.info.nickname_chances = chances - 1;
  me.formerNickname = me.info.nickname;
}

export const registerInfo: Answers<typeof userApi.getUserRegisterInfo> = ({ me }) => ({
  ...me.register,
  gender: me.info.gender,
});

export const language: Handler = ({ me, body }) => {
  me.info.language = body.language === 'ch' ? 'ch' : 'en';
};

export const registrationId: Handler = ({ me, body }) => {
  me.info.registration_id = body.registration_id;
};

export const location: Answers<typeof userApi.updateLocation> = ({ backend, me, body }) => {
  const { longitude, latitude } = body;
  Object.assign(me.info, { longitude, latitude });
  // Every place on earth is Shanghai, unless the member knows better.
  me.info.city ||= '上海市';
  return { user_info: ownRecord(backend, me) };
};

export const areaCode: Answers<typeof userApi.getAreaCode> = () => ({ area_code: '+86' });
export const track: Handler = () => undefined;

export const queue: Answers<typeof userApi.getQueueNum> = ({ backend, me }) => ({
  num: Object.values(backend.state.members).filter(
    ({ id, info }) => info.flag_check === 1 && Number(id) < Number(me.id),
  ).length,
});
