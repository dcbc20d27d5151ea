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
  { kind: 'pop', backdrop: 0.8 },
);

const ofClub = ({ clubId }: { clubId: string }) => String(clubId);

export default {
  ClubMainScreen: {
    load: () => import('./ClubMainScreen'),
    id: ({ club }: { club: { clubId: string } }) => String(club.clubId),
  },
  ClubTipMembersListScreen: { load: () => import('./ClubTipMembersListScreen'), id: ofClub },
  ClubTaskScreen: { load: () => import('./tasks/ClubTaskScreen'), id: ofClub },
  ClubSetTaskScreen: { load: () => import('./tasks/ClubSetTaskScreen'), id: ofClub },
  StartClubGameScreen: { load: () => import('./StartClubGameScreen'), id: ofClub },
  FinishedMissionScreen: {
    load: () => import('./FinishedMissionScreen'),
    id: ({ userID }: { userID: string }) => String(userID),
  },
} satisfies Pages;
