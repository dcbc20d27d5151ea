import type { GuessDaily } from '../../api/clubApi';
import type { Id } from '../../api/types';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

interface AnimalsPages {
  AnimalsGameMainScreen: undefined;
  GameRecordScreen: undefined;
  AnimalGameHistoryScreen: undefined;
  /** `isFromWorld`: opened from the world channel, so that the page offers to join the game. */
  AnimalsGameDailyScreen: { id: Id; isFromWorld?: boolean };
}
declare module '../../core/ui' {
  interface Routes extends AnimalsPages {}
  interface Views {
    /** The winners among a club's members. */
    clubAnimals: { clubAnimalsGame: GuessDaily; handicapId: Id; clubId: Id };
  }
}

registerView(
  'clubAnimals',
  { load: () => import('./ClubAnimalDailyDialog') },
  { kind: 'pop', modal: true, ofPage: true, backdrop: 0.8 },
);

export default {
  AnimalsGameMainScreen: { load: () => import('./AnimalsGameMainScreen'), dark: true },
  GameRecordScreen: { load: () => import('./GameRecordScreen'), dark: true },
  AnimalGameHistoryScreen: { load: () => import('./AnimalGameHistoryScreen'), dark: true },
  AnimalsGameDailyScreen: {
    load: () => import('./AnimalsGameDailyScreen'),
    dark: true,
    id: ({ id }) => String(id),
  },
} satisfies Pages<AnimalsPages>;
