import { Flag } from '../../src/core/enums';
import type { Backend, Handler } from '../backend';
import { catalogue } from '../gifts';
import { newsFor } from '../partyLife';
import { baseOf } from '../people';
import type { Member } from '../state';
import { cardsGiven } from './cards';
import { competition, starOf } from './competitions';
import { rewardsOf } from './invites';
import { newestPlace } from './lifestyle';
import { visiblePosts } from './posts';
import { ranked } from './profile';

/** Reports the newest item of each kind, so that the client can show a red dot for what is new. */

const reports: Record<string, (backend: Backend, me: Member) => unknown> = {
  // Gifts and places never change in this service, so their time is fixed.
  gift: (backend) => ({ list: catalogue(backend).map(({ id }) => ({ id, created_at: 1_500_000_000 })) }),
  introduce_reward: (backend, me) => rewardsOf(backend, me.id),
  new_party: (backend, me) => newsFor(backend, me.id),
  new_club: ({ state }) => {
    const [club] = Object.values(state.clubs).sort((a, b) => b.created_at - a.created_at);
    return club && { club_id: club.id, created_at: club.created_at, user_id: club.owner };
  },
  new_world_moment: (backend, me) => {
    const [post] = visiblePosts(backend, me.id);
    return (
      post && { id: post.id, created_at: post.created_at, user: baseOf(backend, backend.member(post.user)) }
    );
  },
  message_center: ({ state }, me) => {
    const notice = state.notices.findLast(({ to }) => to === me.id);
    return notice && { created_at: notice.created_at };
  },
  ranking_champion: (backend) => {
    const champion = (generous: boolean) => {
      const [{ nickname, avatar, amount }] = ranked(backend, generous);
      return { nickname, avatar, amount };
    };
    return { created_at: backend.clock.seconds(), girl: champion(false), rich: champion(true) };
  },
  charismatic_star: (backend) => ({ created_at: backend.clock.seconds(), ...starOf(backend) }),
  world_competition: competition,
  guess_switchs: () => ({ is_off: Flag.no }),
  guess_getdiamond: ({ state }) => ({ diamond: state.animals.pool }),
  give_vip_card: (backend, me) => ({ list: cardsGiven(backend, me) }),
  lifestyle: () => ({ id: newestPlace.id, created_at: 1_500_000_000 }),
};

/** The numbers by which the client can request the newest item of a single kind. */
const numbers: Record<string, string> = {
  4: 'gift',
  5: 'introduce_reward',
  6: 'message_center',
  7: 'new_party',
  8: 'new_club',
  9: 'ranking_champion',
  10: 'new_world_moment',
  11: 'charismatic_star',
  12: 'guess_switchs',
  13: 'world_competition',
  14: 'guess_getdiamond',
  15: 'give_vip_card',
  16: 'lifestyle',
};

/** The newest items of all kinds, or of the requested one. Kinds without any item are left out. */
export const all: Handler = ({ backend, me, query }) =>
  Object.fromEntries(
    Object.entries(reports)
      .filter(([kind]) => !query.type || numbers[query.type] === kind)
      .map(([kind, report]) => [kind, report(backend, me)])
      .filter(([, report]) => report),
  );
