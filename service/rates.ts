import { Gender } from '../src/models/user';
import type { Backend } from './backend';
import type { Member } from './state';

/** How much of a ticket's value is paid out, in percent, and what raises that. */

const baseRate = 50;
/** What a member lost of it by complaints is taken off the rate. */
const fullReputation = 100;

interface RateTask {
  /** The client knows where each of them is done. */
  id: number;
  en: string;
  zh: string;
  addition: number;
  /** How many times it counts; without it, once. */
  max?: number;
  times: (backend: Backend, me: string) => number;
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
    ...{ id: 1, en: 'Invite a male friend', zh: '邀请一位男性朋友', addition: 20 },
    times: (backend, me) => invited(backend, me, Gender.man),
  },
  {
    ...{ id: 7, en: 'Invite a female friend', zh: '邀请一位女性朋友', addition: 10 },
    times: (backend, me) => invited(backend, me, Gender.woman),
  },
  {
    ...{ id: 2, en: 'Post on the world wall', zh: '在世界墙发布一条动态', addition: 5 },
    times: ({ state }, me) => count(state.posts, ({ user }) => user === me),
  },
  {
    ...{ id: 6, en: 'Take part in the competition', zh: '参加一次比赛', addition: 5 },
    times: ({ state }, me) => count(state.competition.entries, ({ user }) => user === me),
  },
  {
    ...{ id: 9, en: 'Open a Hongbao', zh: '领取一个红包', addition: 5 },
    times: ({ state }, me) => count(state.packets, ({ taken }) => taken.some(({ user }) => user === me)),
  },
  {
    ...{ id: 13, en: 'Reserve a table', zh: '预订一次生活服务', addition: 5 },
    times: ({ state }, me) => count(state.reservations, ({ user }) => user === me),
  },
];

export const bestRate = tasks.reduce((sum, { addition, max = 1 }) => sum + addition * max, baseRate);

/** What a member has done of it, and what that brings. */
export function ratesOf(backend: Backend, { id: me, info }: Member) {
  const list = tasks.map(({ id, en, zh, addition, max = 1, times }) => {
    const done_num = Math.min(max, times(backend, me));
    const name = info.language === 'ch' ? zh : en;
    const real_addition = addition * done_num;
    return { ...{ id, name, description: name, addition, done_num, real_addition }, max: max > 1 ? max : 0 };
  });
  const earned = list.reduce((sum, { real_addition }) => sum + real_addition, baseRate);
  const credit = Number(info.reputation ?? fullReputation);
  const lost = fullReputation - credit;
  const credit_info = lost ? { credit, credit_decrease: lost, credit_withdraw_rate_decrease: lost } : null;
  return { total_withdraw_rate: earned - lost, base_withdraw_rate: baseRate, list, credit_info };
}

/** Men are paid once they have come far enough. */
export const mayWithdraw = ({ info }: Member): boolean => info.gender !== Gender.man || (info.vip ?? 0) >= 5;
