import type { userApi } from '../../src/api/userApi';
import type { Backend, HandlerFor } from '../backend';
import { pay } from '../money';
import { Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';

/** Members get one free change of their nickname, and can buy more. The staff reviews each new name. */

const price = 100;

const reviews = defineReview<{ nickname: string }>('nickname', {
  refused: { en: 'Your new username was not approved', zh: '您的新昵称未通过审核' },
  decide(backend, { user, wanted }, is_approved) {
    const member = backend.member(user);
    if (is_approved) member.info.nickname = wanted.nickname;
    else giveChance(member); // the refused change isn't counted
    backend.post.notify(user, 'modify_approved', { type: 'nickname', is_approved });
  },
});

const chancesOf = ({ info }: Member): number => Number(info.nickname_chances ?? 1);

function giveChance(member: Member): number {
  member.info.nickname_chances = chancesOf(member) + 1;
  return chancesOf(member);
}

export function checkedName(sent: unknown): string {
  const nickname = String(sent ?? '');
  if (nickname.length > 16) throw new Refusal('User Nickname Too Long');
  if (!nickname.trim()) throw new Refusal('User Nickname Invalid');
  return nickname;
}

export function rename(backend: Backend, me: Member, nickname: string): void {
  if (reviews.waiting(backend, me.id)) throw new Refusal('Under Check');
  if (!chancesOf(me)) throw new Refusal('No Chance Left');
  me.info.nickname_chances = chancesOf(me) - 1;
  reviews.ask(backend, me.id, me.id, { nickname });
}

export const nicknameChances: HandlerFor<typeof userApi.getChangeNicknameTime> = ({ backend, me }) => ({
  under_check: !!reviews.waiting(backend, me.id),
  num: chancesOf(me),
  update_nickname_diamond_cost: price,
});

export const buyNicknameChance: HandlerFor<typeof userApi.buyChangeNicknameTime> = ({ me }) => {
  pay(me, price);
  return { num: giveChance(me), remain_diamond: me.info.diamond };
};
