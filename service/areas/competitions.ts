import type { activityApi } from '../../src/api/activityApi';
import type { competitionApi } from '../../src/api/competitionApi';
import type { GlamourStar, glamourStartApi } from '../../src/api/glamourStartApi';
import { Flag } from '../../src/core/enums';
import {
  type CompetitionInfo,
  type CompetitionMaster,
  CompetitionStatus,
} from '../../src/models/competition';
import { AvatarFrame, Gender } from '../../src/models/user';
import type { Backend, Handler, HandlerFor } from '../backend';
import { worldNotice } from '../chat/world';
import { earn, pay } from '../money';
import { baseOf } from '../people';
import type { Entry } from '../records';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';
import { timeText } from '../zone';
import { prices } from './app';
import { addressOf } from './files';
import { page } from './page';
import { ranked as rankedMembers, wearFrame } from './profile';

/** A competition for videos of women. All members can like them. */

const sum = ({ likes }: Entry) => Object.values(likes).reduce((all, num) => all + num, 0);

const points = (entry: Entry) => sum(entry) - (entry.quiet ?? 0);

const ranked = ({ state }: Backend): Entry[] =>
  Object.values(state.competition.entries)
    .filter(({ unapproved }) => !unapproved)
    .sort((a, b) => points(b) - points(a) || a.created_at - b.created_at);

/** The status of an entry: -1 taken down, 1 not reviewed yet, 2 approved; 0 without an entry. */
const checkOf = (entry: Entry | undefined) => (entry ? (entry.unapproved ?? 2) : 0);

/** The fields of the competition that are the same for every member. */
function sharedRecord(backend: Backend) {
  const { id, created_at, end_time, crowned } = backend.state.competition;
  return {
    id,
    created_at,
    end_time,
    status: crowned ? CompetitionStatus.Over : CompetitionStatus.Open,
    description: 'Show your city in one short film.<br>The most liked film wins.',
    banner_url: backend.address('/media/photo/competition-banner.png'),
    cover_url: backend.address('/media/photo/competition-cover.png'),
    master: masterOf(backend),
  };
}

export const competition = (backend: Backend, me: Member): CompetitionInfo => ({
  ...sharedRecord(backend),
  my_submit_status: checkOf(backend.state.competition.entries[me.id]),
});

function masterOf(backend: Backend): CompetitionMaster | undefined {
  const { defence, crowned, entries } = backend.state.competition;
  const leader = Object.values(entries).find(({ id }) => id === defence?.entry);
  if (!defence || !leader || crowned) return undefined;
  const { id: user_id, nickname, avatar } = authorOf(backend, leader);
  return { user_id, nickname, avatar, submit_id: leader.id, end_time: defence.until };
}

/** A member's place in the ranking, or null without an approved entry. */
export function standingOf(backend: Backend, member: string) {
  const at = ranked(backend).findIndex(({ user }) => user === member);
  return at < 0 ? null : { submit_id: ranked(backend)[at].id, ranking: at + 1 };
}

const rowOf = (backend: Backend, entry: Entry, ranking: number) => ({
  submit_id: entry.id,
  ranking,
  like_num: sum(entry),
  user: baseOf(backend, backend.member(entry.user)),
});

export const ranking: HandlerFor<typeof competitionApi.getCompetitionRanking> = ({ backend, me, query }) => {
  const rows = ranked(backend).map((entry, index) => {
    const isNew = (entry.changed_at ?? entry.created_at) * 1000 > Number(query.last_view_time);
    return { ...rowOf(backend, entry, index + 1), flag_update: isNew ? Flag.yes : Flag.no };
  });
  return { list: page(rows, query).list, my_ranking: rows.find(({ user }) => user.id === me.id) };
};

function entryOf(backend: Backend, entry: Entry) {
  const all = ranked(backend);
  const file = backend.state.files[entry.file];
  const poster = file?.poster ? backend.state.files[file.poster] : undefined;
  return {
    // An entry that isn't ranked yet comes last.
    ...rowOf(backend, entry, all.indexOf(entry) + 1 || all.length + 1),
    max_like_num: sum(all[0] ?? entry),
    check_status: checkOf(entry),
    created_at: entry.created_at,
    file: {
      file_id: entry.file,
      file_url: file ? addressOf(backend, file) : backend.address(`/media/film/${entry.file}.mp4`),
      thumbnail_url: poster ? addressOf(backend, poster) : backend.address(`/media/film/${entry.file}.png`),
    },
  };
}

export const entries: HandlerFor<typeof competitionApi.getCompetitionSubmitionList> = ({
  backend,
  me,
  query,
}) => {
  const newest = Object.values(backend.state.competition.entries)
    .filter(({ user, unapproved }) => !unapproved || user === me.id)
    .sort((a, b) => b.created_at - a.created_at);
  const { list, total } = page(newest, query);
  return { list: list.map((entry) => entryOf(backend, entry)), total };
};

const findEntry = (backend: Backend, id: unknown): Entry => {
  const entry = Object.values(backend.state.competition.entries).find((one) => one.id === String(id));
  if (!entry) throw notFound('Entry');
  return entry;
};

const nobody = { id: null, nickname: '', avatar: '' };

/** Returns an entry with its likes. Members who like it can hide their names from all but its author. */
export const entry: HandlerFor<typeof competitionApi.getSingleCompUserInfo> = ({
  backend,
  me,
  params,
  query,
}) => {
  const found = findEntry(backend, params.id);
  const likers = Object.entries(found.likes)
    .sort(([, a], [, b]) => b - a)
    .map(([user, like_num], index) => {
      const { id, nickname, avatar } = baseOf(backend, backend.member(user));
      const isMasked = found.masked.includes(user);
      const isKnown = !isMasked || user === me.id || found.user === me.id;
      return {
        ranking: index + 1,
        like_num,
        mask_flag: isMasked ? Flag.yes : Flag.no,
        user: isKnown ? { id, nickname, avatar } : nobody,
      };
    });
  return { info: entryOf(backend, found), like_ranking: { list: page(likers, query).list } };
};

function checkOpen(backend: Backend, me: Member): void {
  const { end_time } = backend.state.competition;
  if (me.info.flag_tourist_new) throw new Refusal('U R Tourist');
  if (backend.clock.seconds() >= end_time) throw new Refusal('Competition Is Ended');
  if (me.info.gender !== Gender.woman) throw new Refusal('Gender Limit1');
}

export const check: Handler = ({ backend, me }) => checkOpen(backend, me);

const films = defineReview<{ file: string }>('entry', {
  refused: { en: 'Your competition video was not approved', zh: '您的参赛视频未通过审核' },
  decide(backend, { user, wanted }, approved) {
    const own = backend.state.competition.entries[user];
    if (approved)
      Object.assign(own, { ...wanted, unapproved: undefined, changed_at: backend.clock.seconds() });
    else if (own.unapproved) own.unapproved = -1;
    tellStanding(backend, own);
  },
});

const tellStanding = (backend: Backend, own: Entry): void =>
  backend.post.send(own.user, 'world_comp_my_sub_status', {
    my_submit_status: checkOf(own),
    server_time: backend.clock.seconds(),
  });

/** Enters a film. A member's second film replaces the first once it is approved, and keeps the likes. */
export const enter: HandlerFor<typeof competitionApi.submitCompetitionVideo> = ({ backend, me, body }) => {
  checkOpen(backend, me);
  if (!backend.state.files[body.file_id]) throw notFound('File');
  const { entries: all } = backend.state.competition;
  const file = String(body.file_id);
  const own: Entry = all[me.id] ?? {
    id: String(backend.store.newId()),
    user: me.id,
    file,
    likes: {},
    masked: [],
    created_at: backend.clock.seconds(),
    unapproved: 1,
  };
  // Nobody else sees an unapproved film, so a new one replaces it at once.
  if (own.unapproved) Object.assign(own, { file, unapproved: 1 });
  all[me.id] = own;
  tellStanding(backend, own);
  films.ask(backend, me.id, own.id, { file });
  return { submit_id: own.id };
};

const authorOf = (backend: Backend, { user }: Entry) => baseOf(backend, backend.member(user));

const tellWorldOfLikes = (backend: Backend, me: Member, found: Entry, like_num: number) =>
  worldNotice(backend, 8, {
    user: baseOf(backend, me),
    give_user: authorOf(backend, found),
    like_num,
    submit_id: found.id,
  });

/** How many seconds a member must hold the first place after the competition's end to win. */
const toHold = 600;

/** After a competition's end, likes count until a leader has held the first place long enough to win. */
export function defendFirstPlace(backend: Backend): void {
  const { competition } = backend.state;
  if (competition.crowned) return;
  const now = backend.clock.seconds();
  const [leader] = ranked(backend);
  if (!leader || (competition.defence && now >= competition.defence.until)) {
    competition.crowned = true;
    if (leader) worldNotice(backend, 20, { user: authorOf(backend, leader) });
    backend.post.news(13, { world_competition: sharedRecord(backend) });
  } else if (competition.defence?.entry !== leader.id) {
    competition.defence = { entry: leader.id, until: now + toHold };
    backend.post.news(18, masterOf(backend));
  }
}

/** With so many likes, a member gets the frame that others buy, as long as the competition is on. */
const likesForFrame = 100;

function rewardLikes(backend: Backend, entry: Entry): void {
  const author = backend.member(entry.user);
  if (sum(entry) < likesForFrame || author.info.avatar_frame === AvatarFrame.Christmas2019) return;
  if (backend.clock.seconds() < backend.state.competition.end_time) wearFrame(backend, author);
}

export const like: Handler = ({ backend, me, body }) => {
  const found = findEntry(backend, body.submit_id);
  const num = Number(body.like_num);
  if (!Number.isInteger(num) || num < 1) throw new Refusal('Wrong Number', 400);
  if (backend.state.competition.crowned) throw new Refusal('Competition Is Ended');
  if (found.unapproved) throw new Refusal(found.unapproved < 0 ? 'Submit Rejected' : 'Submit Unchecked');
  const diamonds = num * prices.competition_like_prices;
  const [leader] = ranked(backend);
  pay(me, diamonds);
  earn(backend.member(found.user), diamonds);
  found.likes[me.id] = (found.likes[me.id] ?? 0) + num;
  rewardLikes(backend, found);
  if (Number(body.private_flag) === Flag.no) found.quiet = (found.quiet ?? 0) + num;
  else tellWorldOfLikes(backend, me, found, num);
  if (ranked(backend)[0] !== leader) worldNotice(backend, 19, { user: authorOf(backend, found) });
  if (backend.clock.seconds() >= backend.state.competition.end_time) defendFirstPlace(backend);
  const { ranking: place, like_num } = entryOf(backend, found);
  return { remain_diamond: me.info.diamond, like_num, ranking: place };
};

export const hideMe: Handler = ({ backend, me, body }) => {
  const found = findEntry(backend, body.submit_id);
  if (!found.masked.includes(me.id)) found.masked.push(me.id);
};

// ── Popups of the day ──────────────────────────────────────────────────────────────────────────────────────

/** Popups would cover the pages that tests want to see: only members with `day_popups` get any. */
const wantsPopups = ({ info }: Member) => info.day_popups === Flag.yes;

export const popup: HandlerFor<typeof activityApi.getActivity> = ({ backend, me }) => ({
  switch: wantsPopups(me) ? Flag.yes : Flag.no,
  id: backend.state.competition.id,
  zh_url: backend.address('/media/poster/prize.png'),
  en_url: backend.address('/media/poster/prize.png'),
});

const dayAfter = (backend: Backend, days: number) =>
  timeText(backend.clock.now() + days * 86_400_000).slice(0, 10);

/** Returns the monthly prize for the most admired woman, who gets it in three days. */
export function starOf(backend: Backend): GlamourStar {
  const [first] = rankedMembers(backend, false);
  if (!first) throw notFound('Star');
  const { user_id: id, nickname, avatar, amount: glamour } = first;
  return {
    id: `star-${dayAfter(backend, 0).slice(0, 7)}`,
    name: 'Star of the month',
    img: backend.address('/media/photo/star.png'),
    reward_time: dayAfter(backend, 3),
    preview_time: dayAfter(backend, 0),
    Award: { id, nickname, avatar, glamour },
  };
}

export const star: HandlerFor<typeof glamourStartApi.getGlamourStartInfo> = ({ backend, me }) => {
  const { Award, ...prize } = starOf(backend);
  return { ...prize, Award: wantsPopups(me) ? Award : { ...Award, id: '' } };
};
