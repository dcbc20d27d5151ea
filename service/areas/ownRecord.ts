import type { userApi } from '../../src/api/userApi';
import { Flag } from '../../src/core/enums';
import type { Payload } from '../../src/models/payload';
import { Gender } from '../../src/models/user';
import { splitNames } from '../../src/utils/text/splitNames';
import { checkNotUnderReview, finishStep } from '../applications';
import type { Backend, HandlerFor } from '../backend';
import { ownRecord } from '../people';
import { Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member, MemberInfo } from '../state';
import { checkedName, rename } from './nickname';
import { sportsOf } from './profile';

/** What members may change of their own records; all other fields that a phone sends are ignored. */

/** The fields of a member's record that change without a review by the staff. */
const settings = splitNames(`
  db_sync information_flag register_photo_num longitude latitude auto_choice_girl city
`);

/** The fields that other members read. After the registration, the staff reviews each change of them. */
const shownToOthers = splitNames(`
  signature birthday stature weight bwh education profession trade position school interest introduction
  pet_type pet_name smoking drinking annual_income asset lifestyle visited_country sports
`);

const pick = (body: Payload, fields: string[]): Partial<MemberInfo> =>
  Object.fromEntries(fields.filter((field) => field in body).map((field) => [field, body[field]]));

const profiles = defineReview<Partial<MemberInfo>>('profile', {
  refused: { en: 'The change to your profile was not approved', zh: '您的资料修改未通过审核' },
  decide(backend, { user, wanted }, is_approved) {
    if (is_approved) Object.assign(backend.member(user).info, wanted);
    backend.post.notify(user, 'modify_approved', { type: 'profile', is_approved });
  },
});

/**
 * Changes the member's own record. During the registration, the same request also sends the gender, which
 * can't change later, and the basic information.
 */
export const update: HandlerFor<typeof userApi.updateUserInfo> = ({ backend, me, body }) => {
  if (me.info.flag_check === 2) edit(backend, me, body);
  else register(backend, me, body);
  Object.assign(me.info, pick(body, settings));
  const photosOpen = me.info.register_steps.some(({ step }) => step === 2);
  return { ...ownRecord(backend, me), register_step_2: photosOpen ? Flag.no : Flag.yes };
};

function register(backend: Backend, me: Member, body: Payload): void {
  const { info } = me;
  if (body.gender !== undefined && body.gender !== null) {
    if (!(body.gender in Gender)) throw new Refusal('Wrong Gender');
    info.gender = body.gender;
    // While this number is below 10, the app shows a new man women to like, before anything else. The local
    // service skips that step.
    if (body.gender === Gender.man) me.register.liked_user_num = 10;
  }
  if (body.nickname !== undefined) info.nickname = checkedName(body.nickname);
  Object.assign(info, profileOf(body));
  if (body.register_photo_num) {
    checkNotUnderReview(me);
    info.photos_due = Number(body.register_photo_num);
  }
  if (typeof body.wechat === 'string') me.register.wechat = body.wechat;
  if (info.nickname && me.register.wechat) finishStep(backend, me, 1);
}

/** Phones send the whole record: only fields with a new value are reviewed. */
function edit(backend: Backend, me: Member, body: Payload): void {
  const isEmpty = (value: unknown) => value === null || value === undefined || value === '';
  const isSame = (a: unknown, b: unknown) =>
    (isEmpty(a) && isEmpty(b)) || JSON.stringify(a) === JSON.stringify(b);
  const changes = Object.entries(profileOf(body)).filter(([field, value]) => !isSame(value, me.info[field]));
  const nickname = body.nickname === undefined ? me.info.nickname : checkedName(body.nickname);
  if (changes.length && profiles.waiting(backend, me.id)) throw new Refusal('Under Check');
  if (nickname !== me.info.nickname) {
    rename(backend, me, nickname);
  }
  if (changes.length) profiles.ask(backend, me.id, me.id, Object.fromEntries(changes));
}

/** Returns the fields that other members can see. Phones send `sports` as ids, and only after a change. */
function profileOf(body: Payload): Partial<MemberInfo> {
  const { sports, ...fields } = pick(body, shownToOthers);
  const { birthday } = fields;
  // The birthday must be a date: the age and the zodiac sign are computed from it.
  if (birthday && !(typeof birthday === 'string' && /^\d{4}-\d{2}-\d{2}/.test(birthday)))
    throw new Refusal('invalid param birthday', 400);
  return Array.isArray(sports) ? { ...fields, sports: sportsOf(sports) } : fields;
}
