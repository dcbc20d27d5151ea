import type { girlApi, StrangerInfo } from '../../src/api/girlApi';
import type { userApi } from '../../src/api/userApi';
import { Flag } from '../../src/core/enums';
import { Gender } from '../../src/models/user';
import type { Backend, Handler, HandlerFor } from '../backend';
import { distance } from '../cities';
import { areFriends, baseOf, lookOf, presenceOf } from '../people';
import type { Member } from '../state';
import { addressOf } from './files';
import { page } from './page';

/** Members that the reader doesn't know yet. */

const candidates = ({ state }: Backend, me: Member): Member[] =>
  Object.values(state.members).filter(
    ({ id, info, banned, assistant }) =>
      id !== me.id && info.flag_check === 2 && banned === undefined && !assistant,
  );

function strangerInfo(backend: Backend, member: Member, me: Member): StrangerInfo {
  const { age, ...look } = lookOf(backend, member);
  return {
    user_id: member.id,
    ...look,
    age: String(age ?? ''),
    gender: member.info.gender ?? Gender.woman,
    certify_video: certifyVideo(backend, member),
    is_new: Boolean(member.info.is_new),
    friend_flag: areFriends(backend, me.id, member.id) ? Flag.yes : Flag.no,
    flag_invisible: Number(member.info.flag_invisible ?? 1),
    ...presenceOf(backend, member),
  };
}

/** Returns a generated verification video for every third woman, and null for everybody else. */
export const certifyVideo = (backend: Backend, { id, info }: Member) =>
  info.gender === Gender.woman && Number(id) % 3 === 0
    ? {
        video: backend.address(`/media/film/member-${id}.mp4`),
        thumb: backend.address(`/media/film/member-${id}.png`),
      }
    : null;

/**
 * Returns members whom the reader doesn't know. `type`: 1 begins with those who were online last, 2 with the
 * newest, 3 with the nearest.
 */
export const list: HandlerFor<typeof girlApi.getGirls> = ({ backend, me, query }) => {
  const gender = query.gender === undefined ? undefined : Number(query.gender);
  const wanted = candidates(backend, me).filter(
    ({ info }) => gender === undefined || Number.isNaN(gender) || info.gender === gender,
  );
  const mixed = wanted.toSorted((a, b) => ((Number(a.id) * 37) % 101) - ((Number(b.id) * 37) % 101));
  const seen = (member: Member) => (backend.post.connected(member.id) ? Infinity : (member.seen ?? 0));
  const orders: Record<string, () => Member[]> = {
    1: () => mixed.sort((a, b) => (seen(a) < seen(b) ? 1 : seen(a) > seen(b) ? -1 : 0)),
    2: () => wanted.toReversed(),
    3: () => mixed.sort((a, b) => distance(me.info, a.info) - distance(me.info, b.info)),
  };
  const ordered = orders[query.type ?? '']?.() ?? mixed;
  return { list: page(ordered, query).list.map((member) => strangerInfo(backend, member, me)) };
};

export const hasNew: HandlerFor<typeof girlApi.hasNewGirl> = ({ backend, me, query }) => {
  const since = Number(query.time);
  const fresh = candidates(backend, me).some(({ info }) => Number(info.joined_at ?? 0) > since);
  return { flag_new: fresh ? Flag.yes : Flag.no };
};

// ── Recommended to newcomers ───────────────────────────────────────────────────────────────────────

export const recommended: HandlerFor<typeof userApi.getStrangeCardList> = ({ backend, me, query }) => {
  const women = candidates(backend, me).filter(
    ({ id, info }) => info.gender === Gender.woman && !me.judged?.[id],
  );
  const { list, total } = page(women, query);
  return {
    total,
    list: list.map((member) => ({
      user_id: member.id,
      ...lookOf(backend, member),
      certify_video: certifyVideo(backend, member),
      photos: (backend.state.albums[member.id] ?? []).map((id) => ({
        url: addressOf(backend, backend.state.files[id]),
      })),
      ...presenceOf(backend, member),
    })),
  };
};

export const judge: Handler = ({ backend, me, body }) => {
  const { id } = backend.member(body.user_id);
  me.judged = { ...me.judged, [id]: Number(body.result) === 1 ? 1 : -1 };
  me.register.liked_user_num = Object.values(me.judged).filter((result) => result === 1).length;
};

export const liked: HandlerFor<typeof userApi.getLikedList> = ({ backend, me }) => ({
  list: Object.entries(me.judged ?? {})
    .filter(([, result]) => result === 1)
    .map(([id]) => ({ user_id: id, avatar: baseOf(backend, backend.member(id)).avatar })),
});
