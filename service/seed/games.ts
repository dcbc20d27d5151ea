import type { Backend } from '../backend';
import { idOf } from './people';

/** A running competition with some entries. */
export function seedCompetition({ state, store, clock }: Backend): void {
  const now = clock.seconds();
  state.competition = {
    id: store.newId(),
    created_at: now - 86_400,
    end_time: now + 6 * 86_400,
    entries: {},
  };
  [3, 5, 9, 12, 15, 21, 27].forEach((place, index) => {
    const user = idOf(place);
    state.competition.entries[user] = {
      id: String(store.newId()),
      user,
      file: `entry-${user}`,
      likes: { [idOf(4 + index)]: 30 - 4 * index, [idOf(16)]: 2 * index + 1 },
      masked: [],
      created_at: now - 80_000 + index * 5_000,
    };
  });
}

/** A questionnaire that is over, so that its results can be seen. */
export function seedQuestionnaire({ state, store, clock }: Backend): void {
  const choices = (every: number) =>
    Object.fromEntries(
      Array.from({ length: 13 }, (_, place) => [place, 10 * place + Number(!(place % every))]),
    );
  const questionnaire = String(store.newId());
  state.questionnaires[questionnaire] = {
    id: questionnaire,
    user: idOf(2),
    money: 1000,
    answers: choices(2),
    guesses: { [idOf(1)]: choices(4), [idOf(9)]: choices(3), [idOf(14)]: choices(5) },
    expires_at: clock.seconds() - 3600,
    over: true,
  };
}
