import type { inviteApi } from '../../src/api/inviteApi';
import type { InviteRewardTask, invitePrizeApi } from '../../src/api/invitePrizeApi';
import { Flag } from '../../src/core/enums';
import type { Backend, Handler, HandlerFor } from '../backend';
import { refund } from '../money';
import { baseOf, memberByPhone, personOf } from '../people';
import type { Introduction } from '../records';
import { notFound, Refusal } from '../refusal';
import { page } from './page';

/** A member can claim to have invited another one, and earns rewards once the other one confirms it. */

/** Members earn this percentage of the diamonds that an invited friend buys. */
const firstPercent = 8;
/** Members earn this percentage of the diamonds bought by people whom an invited friend has invited. */
const secondPercent = 2;

const confirmed = ({ state }: Backend) => state.introductions.filter(({ status }) => status === 1);

export const apply: Handler = ({ backend, me, body }) => {
  const other = memberByPhone(backend, { mobile: String(body.mobile), area_code: String(body.area_code) });
  if (!other) throw notFound('Mobile');
  if (other.id === me.id) throw new Refusal('Introducer Can Not Be Yourself');
  const known = backend.state.introductions.filter(({ from, to }) => from === me.id && to === other.id);
  if (known.some(({ status }) => status === 1)) throw new Refusal('Invitation Already Approved');
  if (known.some(({ status }) => status === 0)) throw new Refusal('Repeat Invitation');
  if (confirmed(backend).some(({ to }) => to === other.id)) throw new Refusal('User Already Has Introducer');
  const id = String(backend.store.newId());
  const introduction: Introduction = { id, from: me.id, to: other.id, status: 0 };
  backend.state.introductions.push(introduction);
  backend.post.notify(other.id, 'introduce_apply', {
    introduce_id: id,
    introducer: personOf(backend, me.id),
  });
};

export const answer: Handler = ({ backend, me, params, body }) => {
  const found = backend.state.introductions.find(({ id, to }) => id === params.id && to === me.id);
  if (!found) throw notFound('Introduction');
  if (found.status === 1) throw new Refusal('User Already Has Introducer');
  const result = Number(body.result);
  if (result === 1) {
    const known = confirmed(backend);
    if (known.some(({ to }) => to === me.id)) throw new Refusal('User Already Has Introducer');
    if (known.some(({ from, to }) => from === me.id && to === found.from))
      throw new Refusal('Introducer Can Not Be Two-way');
  }
  decide(backend, found, result === 1 ? 1 : -1);
  if (result !== 1) return;
  // Whoever confirms one inviter declines all others.
  for (const one of backend.state.introductions)
    if (one.to === me.id && one.status === 0) decide(backend, one, -1);
};

function decide(backend: Backend, found: Introduction, status: 1 | -1): void {
  found.status = status;
  tellRewards(backend, found.from);
  const payload = { introduce_id: found.id, status, user: personOf(backend, found.to) };
  backend.post.notify(found.from, 'introduce_apply_result', payload);
}

export const invitedBy = (backend: Backend, id: string) =>
  confirmed(backend).filter(({ from }) => from === id);

const part = ({ bought = 0 }: Introduction, percent: number): number => Math.floor((bought * percent) / 100);

/** The diamonds that a member has earned by inviting a friend. */
const commission = (backend: Backend, found: Introduction) =>
  found.status === 1
    ? invitedBy(backend, found.to).reduce(
        (sum, one) => sum + part(one, secondPercent),
        part(found, firstPercent),
      )
    : 0;

/** Pays a part of bought diamonds to the member who invited the buyer, and to whoever invited that member. */
export function payCommission(backend: Backend, buyer: string, diamonds: number): void {
  const first = confirmed(backend).find(({ to }) => to === buyer);
  if (!first) return;
  const second = confirmed(backend).find(({ to }) => to === first.from);
  const before = [part(first, firstPercent), part(first, secondPercent)];
  first.bought = (first.bought ?? 0) + diamonds;
  const give = (id: string, amount: number) => refund(backend, backend.member(id), amount, 'back_diamond');
  give(first.from, part(first, firstPercent) - before[0]);
  if (second) give(second.from, part(first, secondPercent) - before[1]);
}

export const list: HandlerFor<typeof inviteApi.getIntroduceList> = ({ backend, me, query }) => {
  const mine = backend.state.introductions.filter(({ from }) => from === me.id);
  return {
    total_rewards: mine.reduce((sum, introduction) => sum + commission(backend, introduction), 0),
    list: page(mine.toReversed(), query).list.map((introduction) => ({
      introduce_id: introduction.id,
      status: introduction.status,
      rewards: commission(backend, introduction),
      user: { ...personOf(backend, introduction.to), user_id: introduction.to },
    })),
  };
};

export const mine: HandlerFor<typeof inviteApi.getMyIntroducerInfo> = ({ backend, me }) => {
  const found = confirmed(backend).find(({ to }) => to === me.id);
  return found ? personOf(backend, found.from) : {};
};

export const second: HandlerFor<typeof inviteApi.getSecondIntroduceList> = ({
  backend,
  me,
  params,
  query,
}) => {
  const found = invitedBy(backend, me.id).find(({ id }) => id === params.id);
  if (!found) throw notFound('Introduction');
  const theirs = page(invitedBy(backend, found.to), query).list;
  return {
    list: theirs.map((one) => ({ user: personOf(backend, one.to), rewards: part(one, secondPercent) })),
    user: personOf(backend, found.to),
    rewards: part(found, firstPercent),
    total_rewards: commission(backend, found),
  };
};

interface Reward {
  type: 0 | 1 | 2;
  /** How often a member can earn the reward. */
  times: number;
  diamonds: number;
  zh: string;
  en: string;
  /** How often an invited friend has done what the reward is for. */
  reached: (backend: Backend, friend: string) => number;
}

const friendsOf = ({ state }: Backend, id: string) => Object.keys(state.friends[id] ?? {}).length;

/** The rewards for what an invited friend does. The index of each is its `type`. */
const rewards: Reward[] = [
  {
    type: 0,
    times: 1,
    diamonds: 100,
    zh: '好友完成注册',
    en: 'Your friend has signed up',
    reached: (backend, friend) => (backend.member(friend).info.flag_check === 2 ? 1 : 0),
  },
  {
    type: 1,
    times: 3,
    diamonds: 50,
    zh: '好友认识新朋友',
    en: 'Your friend has met somebody new',
    reached: friendsOf,
  },
  {
    type: 2,
    times: 1,
    diamonds: 1000,
    zh: '好友新增15位好友',
    en: 'Your friend adds 15 friends',
    reached: (backend, friend) => (friendsOf(backend, friend) >= 15 ? 1 : 0),
  },
];

const taken = (found: Introduction, type: number) => found.taken?.[type] ?? 0;

const earned = (found: Introduction) =>
  rewards.reduce((sum, { type, diamonds }) => sum + diamonds * taken(found, type), 0);

/** How many rewards of a kind the member can still take for an invited friend. */
const ready = (backend: Backend, found: Introduction, type: number): number =>
  Math.min(rewards[type].times, rewards[type].reached(backend, found.to)) - taken(found, type);

const waiting = (backend: Backend, found: Introduction) =>
  rewards.reduce((sum, { type }) => sum + Math.max(0, ready(backend, found, type)), 0);

/** Whether the member has invited anybody, and how many rewards wait to be taken. */
export function rewardsOf(backend: Backend, id: string) {
  const friends = invitedBy(backend, id);
  const num = friends.reduce((sum, found) => sum + waiting(backend, found), 0);
  return { is_introduce: friends.length ? Flag.yes : Flag.no, num };
}

const tellRewards = (backend: Backend, id: string): void =>
  backend.post.send(id, 'introduce_reward', {
    ...rewardsOf(backend, id),
    server_time: backend.clock.seconds(),
  });

function taskOf(backend: Backend, found: Introduction, type: number, language: unknown): InviteRewardTask {
  const { diamonds, zh, en } = rewards[type];
  const num = Math.max(0, ready(backend, found, type));
  const description = language === 'zh' ? zh : en;
  return { id: `${found.id}-${type}`, type, diamonds, description, num, status: num ? 1 : -1 };
}

const openTasks = (found: Introduction) =>
  rewards.filter(({ type, times }) => taken(found, type) < times).map(({ type }) => type);

/**
 * Returns what the member has earned by invitations, with the invited friends or, for `is_login` 1, with the
 * people who only opened the invitation in WeChat.
 */
export const prizes: HandlerFor<typeof invitePrizeApi.getApplynewlist> = ({ backend, me, query }) => {
  const friends = confirmed(backend).filter(({ from }) => from === me.id);
  const acquisition = friends.reduce((sum, found) => sum + earned(found), 0);
  if (Number(query.is_login) === 1) {
    const strangers = friends.length ? ['山里的猫', 'Harbour Lights'] : [];
    const list = strangers.map((invitationname, index) => ({
      invitationname,
      invitationavatar: `${backend.url}/media/avatar/wechat${index}.png`,
    }));
    return { acquisition, list };
  }
  const list = friends.map((found) => ({
    userinfo: baseOf(backend, backend.member(found.to)),
    inviter_id: found.id,
    hasdiamonds: earned(found),
    completed: openTasks(found).length,
    recquantity: waiting(backend, found),
  }));
  return { acquisition, list };
};

export const inviter: HandlerFor<typeof invitePrizeApi.getInvitedInfo> = ({ backend, me }) => {
  const found = confirmed(backend).find(({ to }) => to === me.id);
  return found ? baseOf(backend, backend.member(found.from)) : {};
};

export const tasks: HandlerFor<typeof invitePrizeApi.getTasks> = ({ backend, me, query }) => {
  const found = confirmed(backend).find(({ id, from }) => id === query.inviter_id && from === me.id);
  if (!found) throw new Refusal('Relation Broken');
  const list = openTasks(found).map((type) => taskOf(backend, found, type, query.language));
  const userinfo = baseOf(backend, backend.member(found.to));
  return { userinfo, acquisition: earned(found), completed: list.length, list };
};

export const redeem: HandlerFor<typeof invitePrizeApi.receiveReward> = ({ backend, me, body }) => {
  const [id, kind] = String(body.id).split('-');
  const found = confirmed(backend).find(
    (introduction) => introduction.id === id && introduction.from === me.id,
  );
  if (!found) throw new Refusal('Relation Broken');
  const type = Number(kind);
  if (!rewards[type]) throw new Refusal('error usertask_id', 400);
  if (ready(backend, found, type) < 1) throw new Refusal('Task Not Receive');
  found.taken = { ...found.taken, [type]: taken(found, type) + 1 };
  me.info.diamond += rewards[type].diamonds;
  tellRewards(backend, me.id);
  const open: number[] = openTasks(found);
  const nexttask = open.includes(type) ? taskOf(backend, found, type, body.language) : undefined;
  return { acquisition: earned(found), completed: open.length, nexttask };
};
