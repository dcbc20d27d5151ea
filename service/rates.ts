import { Gender } from '../src/models/user';
import type { Backend } from './backend';
import type { Member } from './state';
import { textFor } from './texts';

/** The payout rate: how many percent of a ticket's value a member is paid. Tasks raise the rate. */

const baseRate = 50;
/** Complaints lower a member's reputation. Each point below this value lowers the payout rate by one. */
const fullReputation = 100;

interface RateTask {
  /** The id of the task. The client knows by it which page to open for the task. */
  id: number;
  en: string;
  zh: string;
  addition: number;
  /** How often the task can raise the payout rate; by default once. */
  max?: number;
  times: (backend: Backend, me: string) => number;
  /** For how many more seconds the task raises the payout rate. Then it has to be done again. */
  left?: (backend: Backend, me: string) => number;
}

const count = <Item>(items: Record<string, Item> | Item[], test: (item: Item) => boolean) =>
  Object.values(items).filter(test).length;

const invited = (backend: Backend, me: string, gender: Gender) =>
  count(
    backend.state.introductions,
    ({ from, to, status }) => from === me && status === 1 && backend.member(to).info.gender === gender,
  );

const tasks: RateTask[] = [
  {
    id: 1,
    en: 'Invite a male friend',
    zh: '邀请一位男性好友',
    addition: 20,
    times: (backend, me) => invited(backend, me, Gender.man),
  },
  {
    id: 7,
    en: 'Invite a female friend',
    zh: '邀请一位女性好友',
    addition: 10,
    times: (backend, me) => invited(backend, me, Gender.woman),
  },
  {
    id: 2,
    en: 'Post on the World Wall',
    zh: '在世界墙发布一条动态',
    addition: 5,
    times: ({ state }, me) => count(state.posts, ({ user }) => user === me),
  },
  {
    id: 6,
    en: 'Take part in a competition',
    zh: '参加一次比赛',
    addition: 5,
    times: ({ state }, me) =>
      count(state.competition.entries, ({ user, unapproved }) => user === me && !unapproved),
  },
  {
    id: 9,
    en: 'Open a Hongbao',
    zh: '领取一个红包',
    addition: 5,
    times: ({ state }, me) => count(state.packets, ({ taken }) => taken.some(({ user }) => user === me)),
  },
  {
    id: 13,
    en: 'Make a Lifestyle reservation',
    zh: '完成一次Lifestyle预订',
    addition: 5,
    times: ({ state }, me) => count(state.reservations, ({ user }) => user === me),
  },
  {
    id: 3,
    en: 'Comment on a World Wall post',
    zh: '评论一条世界墙动态',
    addition: 2,
    times: ({ state }, me) => count(state.posts, ({ comments }) => comments.some(({ user }) => user === me)),
  },
  {
    id: 5,
    en: 'Like a competition submission',
    zh: '给一部参赛视频点赞',
    addition: 3,
    times: ({ state }, me) => count(state.competition.entries, ({ likes }) => me in likes),
  },
  {
    id: 11,
    en: 'A friend you invited invites a friend',
    zh: '您邀请的好友再邀请一位好友',
    addition: 2,
    times: ({ state }, me) => {
      const friends = state.introductions.filter(({ from, status }) => from === me && status === 1);
      return count(
        state.introductions,
        ({ from, status }) => status === 1 && friends.some(({ to }) => to === from),
      );
    },
  },
  {
    id: 12,
    en: 'A friend you invited buys a membership card',
    zh: '您邀请的好友购买会员卡',
    addition: 2,
    times: ({ state }, me) =>
      count(
        state.orders,
        ({ user, card, result }) =>
          !!card &&
          result === 'success' &&
          state.introductions.some(({ from, to, status }) => from === me && to === user && status === 1),
      ),
  },
  {
    id: 4,
    en: 'Share a Hongbao that you got',
    zh: '分享您领到的红包',
    addition: 1,
    times: (backend, me) => (sharingTimeLeft(backend, me) > 0 ? 1 : 0),
    left: sharingTimeLeft,
  },
  {
    id: 8,
    en: 'Collect likes in a WeChat group',
    zh: '在微信群收集点赞',
    addition: 1,
    max: 5,
    times: (backend, me) => backend.member(me).fans ?? 0,
  },
  {
    id: 10,
    en: 'Follow us on Instagram',
    zh: '关注我们的Instagram',
    addition: 1,
    times: (backend, me) => (backend.member(me).follows ? 1 : 0),
  },
];

/** Returns for how many more seconds the packet that a member has shared raises the payout rate. */
function sharingTimeLeft(backend: Backend, me: string): number {
  const { shared_at = 0 } = backend.member(me);
  return Math.max(0, shared_at + 7 * 86_400 - backend.clock.seconds());
}

export const bestRate = tasks.reduce((sum, { addition, max = 1 }) => sum + addition * max, baseRate);

/** Returns a member's payout rate, and how often the member has done each task. */
export function ratesOf(backend: Backend, { id: me, info }: Member) {
  const list = tasks.map(({ id, en, zh, addition, max = 1, times, left }) => {
    const done_num = Math.min(max, times(backend, me));
    const name = textFor({ info }, { en, zh });
    const real_addition = addition * done_num;
    return {
      id,
      name,
      description: name,
      addition,
      done_num,
      real_addition,
      max: max > 1 ? max : 0,
      rest_time: left?.(backend, me) || null,
    };
  });
  const earned = list.reduce((sum, { real_addition }) => sum + real_addition, baseRate);
  const credit = Number(info.reputation ?? fullReputation);
  const lost = fullReputation - credit;
  const credit_info = lost ? { credit, credit_decrease: lost, credit_withdraw_rate_decrease: lost } : null;
  return { total_withdraw_rate: earned - lost, base_withdraw_rate: baseRate, list, credit_info };
}

/** Whether the app should offer a member with a low payout rate to raise it by inviting a man. */
export const needsInvitation = (backend: Backend, me: Member): boolean =>
  ratesOf(backend, me).total_withdraw_rate < 70 && !invited(backend, me.id, Gender.man);

/** Men can withdraw from VIP level 5 on. */
export const mayWithdraw = ({ info }: Member): boolean => info.gender !== Gender.man || (info.vip ?? 0) >= 5;
