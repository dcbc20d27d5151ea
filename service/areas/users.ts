import type { userApi } from '../../src/api/userApi';
import { Flag } from '../../src/core/enums';
import type { Handler, HandlerFor } from '../backend';
import { cityAt } from '../cities';
import { baseOf, ownRecord, publicRecord } from '../people';
import { standingOf } from './competitions';
import { certifyVideo } from './strangers';

export const info: HandlerFor<typeof userApi.getOwnInfo> = ({ backend, me, query }) => {
  const member = query.user_id ? backend.member(query.user_id) : me;
  return {
    ...(member === me ? ownRecord(backend, me) : publicRecord(backend, member)),
    certify_video: certifyVideo(backend, member),
    competition: standingOf(backend, member.id),
  };
};

export const baseInfo: HandlerFor<typeof userApi.getBaseUserInfo> = ({ backend, query }) =>
  baseOf(backend, backend.member(query.user_id));

/** A guest counts as a card holder until his trial has ended. */
export const registerInfo: HandlerFor<typeof userApi.getUserRegisterInfo> = ({ me: { info, register } }) => {
  const isGuest = info.flag_tourist_new && !info.flag_tourist_expire;
  return { ...register, flag_mask: isGuest ? Flag.yes : register.flag_mask, gender: info.gender };
};

export const language: Handler = ({ me, body }) => {
  me.info.language = body.language === 'ch' ? 'ch' : 'en';
};

export const registrationId: Handler = ({ me, body }) => {
  me.info.registration_id = body.registration_id;
};

export const location: HandlerFor<typeof userApi.updateLocation> = ({ backend, me, body }) => {
  const { longitude, latitude } = body;
  Object.assign(me.info, { longitude, latitude });
  me.info.city = cityAt(Number(latitude), Number(longitude)) ?? me.info.city;
  return { user_info: ownRecord(backend, me) };
};

export const areaCode: HandlerFor<typeof userApi.getAreaCode> = () => ({ area_code: '+86' });
export const track: Handler = () => undefined;

export const queue: HandlerFor<typeof userApi.getQueueNum> = ({ backend, me }) => ({
  num: Object.values(backend.state.members).filter(
    ({ id, info }) => info.flag_check === 1 && Number(id) < Number(me.id),
  ).length,
});
