import { seedAnimals } from '../areas/animals';
import { giveCards, newCard } from '../areas/cards';
import { grantCoupon } from '../areas/lifestyle';
import type { Backend } from '../backend';
import { addNotice, befriend } from '../people';
import type { State } from '../state';
import { seedClubs, seedClubTalk } from './clubs';
import { seedCompetition, seedQuestionnaire } from './games';
import { seedMessages, seedWorldChannel } from './messages';
import { seedMoney, seedWithdrawals } from './money';
import { seedParties } from './parties';
import { idOf, seedAssistant, seedPeople } from './people';
import { seedPersonalTasks } from './personalTasks';
import { seedPosts } from './posts';
import { seedIntroductions, seedRequests } from './requests';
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

  // Somebody with many friends, whom the first member has invited: that earns the largest reward.
  const popular = others[5];
  for (const other of others.slice(18, 32)) befriend(backend, popular, other);

  seedMoney(backend);
  seedClubs(backend);
  seedPosts(backend);
  seedParties(backend);
  seedRequests(backend);
  seedPersonalTasks(backend);
  seedIntroductions(backend);
  seedWithdrawals(backend);
  seedWanted(state);
  seedCompetition(backend);
  seedQuestionnaire(backend);
  for (const grade of [1, 2, 3] as const) newCard(backend, grade);
  giveCards(backend, backend.member(idOf(13)));
  for (const member of Object.values(state.members)) grantCoupon(backend, member);
  seedAnimals(backend);
  addNotice(backend, idOf(1), 'Welcome to Corvida.');
  addNotice(backend, idOf(1), 'Daniel Ashworth has joined your club.', idOf(13));
  seedWaiting(backend);
  // Drops the events that the steps above have sent: only the messages below should be unread.
  state.waiting = {};
  seedWorldChannel(backend);
  seedMessages(backend);
  seedClubTalk(backend);
  seedTaskAnswer(backend);
}

/** The members who want to go to each place. */
function seedWanted(state: State): void {
  for (let place = 1; place <= 9; place++)
    state.wanted[place] = Array.from({ length: 3 + ((place * 5) % 14) }, (_, index) =>
      idOf(2 + ((place + index * 2) % 38)),
    );
}
