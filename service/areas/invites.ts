import type { inviteApi } from '../../src/api/inviteApi';
import type { Answers, Backend, Handler } from '../backend';
import { baseOf, memberByPhone } from '../people';
import type { Introduction } from '../records';
import { missing, Refusal } from '../refusal';
import { page } from './page';

/** A member may say that it brought another one here; both profit when the other one agrees. */

const reward = 50;

const person = (backend: Backend, id: string) => {
  const { nickname, avatar, vip } = baseOf(backend, backend.member(id));
  return { id, nickname, avatar, vip };
};

const agreed = ({ state }: Backend) => state.introductions.filter(({ status }) => status === 1);

export const apply: Handler = ({ backend, me, body }) => {
  const other = memberByPhone(backend, { mobile: String(body.mobile), area_code: String(body.area_code) });
  if (!other) throw new Refusal('Mobile Not Found');
  if (other.id === me.id) throw new Refusal('Can Not Introduce Yourself');
  if (agreed(backend).some(({ to }) => to === other.id)) throw new Refusal('User Already Has Introducer');
  const id = String(backend.store.newId());
  const introduction: Introduction = { id, from: me.id, to: other.id, status: 0 };
  backend.state.introductions.push(introduction);
  backend.post.notify(other.id, 'introduce_apply', { introduce_id: id, introducer: person(backend, me.id) });
};

export const answer: Handler = ({ backend, me, params, body }) => {
  const found = backend.state.introductions.find(({ id, to }) => id === params.id && to === me.id);
  if (!found) throw missing('Introduction');
  const result = Number(body.result);
  if (result === 1) {
    const known = agreed(backend);
    if (known.some(({ to }) => to === me.id)) throw new Refusal('User Already Has Introducer');
    if (known.some(({ from, to }) => from === me.id && to === found.from))
      throw new Refusal('Introducer Can Not Be Two-way');
    backend.member(found.from).info.diamond += reward;
  }
  found.status = result === 1 ? 1 : -1;
  const told = { introduce_id: found.id, status: found.status, user: person(backend, me.id) };
  backend.post.notify(found.from, 'introduce_apply_result', told);
};

export const list: Answers<typeof inviteApi.getIntroduceList> = ({ backend, me, query }) => {
  const mine = backend.state.introductions.filter(({ from }) => from === me.id);
  const rewards = mine.filter(({ status }) => status === 1).length * reward;
  return {
    total_rewards: rewards,
    list: page(mine.toReversed(), query).list.map(({ id, to, status }) => ({
      introduce_id: id,
      status,
      rewards: status === 1 ? reward : 0,
      user: { ...person(backend, to), user_id: to },
    })),
  };
};

export const mine: Answers<typeof inviteApi.getMyIntroducerInfo> = ({ backend, me }) => {
  const found = agreed(backend).find(({ to }) => to === me.id);
  return found ? person(backend, found.from) : {};
};

export const second: Answers<typeof inviteApi.getSecondIntroduceList> = ({ backend, params, query }) => {
  const theirs = agreed(backend).filter(({ from }) => from === params.id);
  return {
    list: page(theirs, query).list.map(({ to }) => ({ user: person(backend, to), rewards: 0 })),
    user: person(backend, params.id),
    rewards: 0,
    total_rewards: theirs.length * reward,
  };
};
