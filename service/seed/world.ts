import type { Clock } from '../clock';
import type { State } from '../state';
import { seedAssistant, seedPeople } from './people';

/** Fills an empty state, so that every screen has something to show. */
export function seedWorld(state: State, clock: Clock): void {
  seedAssistant(state);
  seedPeople(state);

  const [first, ...others] = Object.keys(state.members).slice(1);
  const since = clock.seconds() - 30 * 86_400;
  const friends = (a: string, b: string) => {
    for (const [one, other] of [
      [a, b],
      [b, a],
    ]) {
      state.friends[one] ??= {};
      state.friends[one][other] = { flag_top: 0, flag_mask: 0, since };
    }
  };
  for (const other of others.slice(0, 20)) friends(first, other);
  for (let index = 0; index + 3 < others.length; index += 2) friends(others[index], others[index + 3]);
}
