import { lazy } from 'react';
import type { FreeAdventure } from '../../api/clubApi';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

declare module '../../core/ui' {
  interface Views {
    freeGame: { clubId: string; offer: FreeAdventure };
  }
}
registerView(
  'freeGame',
  lazy(() => import('./cards/FreeGameCardOverlay')),
  { kind: 'pop', modal: true, backdrop: 0.8 },
);

export default {
  ClubMainScreen: {
    load: () => import('./ClubMainScreen'),
    id: ({ club }: { club: { clubId: string } }) => String(club.clubId),
  },
} satisfies Pages;
