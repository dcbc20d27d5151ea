import type { Backend } from '../backend';
import { befriend } from '../people';
import { seedClubs, seedClubTalk } from './clubs';
import { seedMessages, seedWorldChannel } from './messages';
import { seedMoney } from './money';
import { seedParties } from './parties';
import { seedAssistant, seedPeople } from './people';
import { seedPosts } from './posts';
import { seedRest } from './rest';
import { seedTaskAnswer } from './taskAnswer';
import { seedWaiting } from './waiting';

/** Fills an empty service, so that every screen has something to show. */
export function seedWorld(backend: Backend): void {
  const { state } = backend;
  seedPeople(state);
  const [first, second, third, ...others] = Object.keys(state.members);
  seedAssistant(state);
  for (const other of [second, third, ...others.slice(0, 18)]) befriend(backend, first, other);
  befriend(backend, second, third);
  for (let index = 0; index + 3 < others.length; index += 2)
    befriend(backend, others[index], others[index + 3]);

  // The one with many friends, whom the first member has brought here.
  const popular = others[5];
  for (const other of others.slice(18, 32)) befriend(backend, popular, other);

  seedMoney(backend);
  seedClubs(backend);
  seedPosts(backend);
  seedParties(backend);
  seedRest(backend);
  seedWaiting(backend);
  // All of this is long known to everybody; only messages still wait for their readers.
  state.waiting = {};
  seedWorldChannel(backend);
  seedMessages(backend);
  seedClubTalk(backend);
  seedTaskAnswer(backend);
}
