import { randomInt } from 'node:crypto';
import type { userApi } from '../../src/api/userApi';
import { Flag } from '../../src/core/enums';
import { Gender } from '../../src/models/user';
import { AvatarFrame } from '../../src/models/user/UserBase';
import type { Backend, Handler, HandlerFor } from '../backend';
import { pay } from '../money';
import { baseOf } from '../people';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { textFor } from '../texts';
import { prices } from './app';
import { addressOf } from './files';
import { page } from './page';

/** Profiles: photos, avatars, rankings, and reports about members. */

const sports = [
  ['跑步', 'Running'],
  ['瑜伽', 'Yoga'],
  ['游泳', 'Swimming'],
  ['网球', 'Tennis'],
  ['滑雪', 'Skiing'],
  ['徒步', 'Hiking'],
  ['帆船', 'Sailing'],
  ['高尔夫', 'Golf'],
].map(([ch_title, en_title], index) => ({ id: index + 1, ch_title, en_title }));

export const sportList: HandlerFor<typeof userApi.getSportList> = () => sports;

/** Returns the records of sports, which clients send as ids. */
export const sportsOf = (sent: unknown[]) =>
  sports.filter(({ id }) =>
    sent.some((sport) => Number((sport as { id?: number } | null)?.id ?? sport) === id),
  );

export const photos: HandlerFor<typeof userApi.getUserPhotoList> = ({ backend, me, query }) => {
  const { list, total } = page(backend.state.albums[query.user_id ?? me.id] ?? [], query);
  return {
    total,
    list: list.map((id) => ({ file_id: id, url: addressOf(backend, backend.state.files[id]) })),
  };
};

export const removePhoto: Handler = ({ backend, me, query }) => {
  const album = backend.state.albums[me.id] ?? [];
  if (!album.includes(query.file_id ?? '')) throw notFound('Photo');
  backend.state.albums[me.id] = album.filter((id) => id !== query.file_id);
};

/** Hides a member from others, or only the member's city. Both need a high VIP level. */
export const setInvisible: HandlerFor<typeof userApi.switchInvisible> = ({ me, body }) => {
  const switches = {
    flag_invisible: prices.user_invisible_vip_restrict,
    flag_address: prices.hide_user_address_vip,
  };
  for (const [field, grade] of Object.entries(switches)) {
    if (body[field] === undefined) continue;
    if (Number(body[field]) === -1 && me.info.vip! < grade) throw new Refusal('vip grade low');
    me.info[field] = Number(body[field]);
    return { [field]: me.info[field] };
  }
  throw new Refusal('Nothing To Switch', 400);
};

export const notices: HandlerFor<typeof userApi.getNoticeList> = ({ backend, me, query }) => {
  const mine = backend.state.notices.filter(({ to }) => to === me.id);
  return {
    list: page(mine.toReversed(), query).list.map(({ avatar_type, user, content, created_at }) => {
      const sender = user ? baseOf(backend, backend.member(user)) : undefined;
      return {
        avatar_type,
        content,
        created_at,
        user: sender && { avatar: sender.avatar, nickname: sender.nickname },
      };
    }),
  };
};

/** The first new avatar of a day is free. A paid change stays available until the picture has been sent. */
export const payForAvatar: Handler = ({ backend, me }) => {
  if (me.info.avatar_paid) return;
  const last = Number(me.info.avatar_changed ?? 0);
  const now = backend.clock.seconds();
  if (now - last < 86_400) pay(me, 50, 'Not Enough Diamond');
  me.info.avatar_changed = now;
  me.info.avatar_paid = true;
};

const framePrice = 13_000;

export const buyFrame: HandlerFor<typeof userApi.buyAvatarframe> = ({ backend, me, body }) => {
  if (Number(body.id) !== 1) throw notFound('Frame');
  if (me.info.avatar_frame === AvatarFrame.Christmas2019) throw new Refusal('U Have');
  pay(me, framePrice);
  wearFrame(backend, me);
  return { remain_diamond: me.info.diamond };
};

export function wearFrame(backend: Backend, member: Member): void {
  member.info.avatar_frame = AvatarFrame.Christmas2019;
  const user_avatar_frame = { user_id: member.id, avatar_frame: member.info.avatar_frame };
  backend.post.news(16, { user_avatar_frame });
}

/** The most generous members, or the most admired women. */
export function ranked(backend: Backend, generous: boolean) {
  const byGifts = (side: 'from' | 'to') => {
    const sums: Record<string, number> = {};
    for (const gift of Object.values(backend.state.gifts))
      if (gift.state !== 'expired') sums[gift[side]] = (sums[gift[side]] ?? 0) + gift.diamonds - gift.quiet;
    return sums;
  };
  const sums = byGifts(generous ? 'from' : 'to');
  return Object.values(backend.state.members)
    .filter(({ info, banned, assistant }) => info.flag_check === 2 && banned === undefined && !assistant)
    .filter(({ info }) => generous || info.gender === Gender.woman)
    .map((member) => ({
      member,
      // Seeded members have sent few gifts: their VIP level stands for what they spent earlier.
      amount: (sums[member.id] ?? 0) + (generous ? 10 * member.info.vip! : 0),
    }))
    .sort((a, b) => b.amount - a.amount)
    .map(({ member, amount }, index) => {
      const { id, nickname, avatar, vip } = baseOf(backend, member);
      const is_new = member.info.is_new ?? Flag.no;
      return { user_id: id, nickname, avatar, vip, is_new, amount, ranking: index + 1 };
    });
}

/** Returns a ranking. `type`: 2 the most admired women, 3 the most generous members. */
export const ranking: HandlerFor<typeof userApi.getRankList> = ({ backend, query }) => ({
  list: page(ranked(backend, query.type === '3'), query).list,
});

export const friendLimits: HandlerFor<typeof userApi.getFriendsRestrict> = () => ({
  list: [0, 6, 14, 20, 25].map((vip_grade, id) => ({ id, vip_grade, friends_number: 50 * (id + 1) })),
  max_vip: 30,
  club1_min_vip_grade: 1,
  club2_min_vip_grade: prices.club2_min_vip_grade,
  club3_min_vip_grade: prices.club3_min_vip_grade,
});

const reasons = [
  ['广告骚扰', 'Advertising'],
  ['辱骂攻击', 'Insults'],
  ['盗用照片', 'Stolen pictures'],
  ['索要钱财', 'Asks for money'],
  ['其他', 'Something else'],
];

export const reportReasons: HandlerFor<typeof userApi.getReportReasonList> = ({ me }) => ({
  list: reasons.map(([zh, en], index) => ({ id: index + 1, reason: textFor(me, { en, zh }) })),
});

export const report: Handler = ({ backend, me, body }) => {
  const reported = backend.member(body.informant_id);
  const [, reason = ''] = reasons[Number(body.reason_id) - 1] ?? [];
  backend.log(`${me.info.nickname} reports ${reported.info.nickname}: ${reason} ${body.reason ?? ''}`);
};

// ── Registration ───────────────────────────────────────────────────────────────────────────────────────────

/** The number that a newcomer reads aloud in the verification video. */
export const videoWords: HandlerFor<typeof userApi.getVideoWords> = () => ({
  words: String(randomInt(1000, 10_000)),
});

export const wasInvited: HandlerFor<typeof userApi.checkWxRegister> = () => ({ wx_register: Flag.no });
