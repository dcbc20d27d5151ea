import type { FreeAdventure } from '../../api/clubApi';
import { registerView } from '../../components/overlay/views';
import type { ClubPacketStatus } from '../../models/club/enums';
import type { Pages } from '../routes';

interface ClubRoomPages {
  ClubMainScreen: {
    type: 'self' | 'other';
    club: { clubId: string; clubName?: string; clubOwner?: string; packetStatus?: ClubPacketStatus | null };
  };
  ClubTipMembersListScreen: { clubId: string };
  ClubTaskScreen: { clubId: string };
  ClubSetTaskScreen: { clubId: string };
  StartClubGameScreen: { clubId: string };
  FinishedMissionScreen: { userID: string; nickname: string };
}
declare module '../../core/ui' {
  interface Routes extends ClubRoomPages {}
  interface Views {
    freeGame: { clubId: string; offer: FreeAdventure };
  }
}
registerView(
  'freeGame',
  { load: () => import('./cards/FreeGameCardOverlay') },
  { kind: 'pop', ofPage: true, backdrop: 0.8 },
);

const ofClub = ({ clubId }: { clubId: string }) => String(clubId);

export default {
  ClubMainScreen: {
    load: () => import('./ClubMainScreen'),
    id: ({ club }) => String(club.clubId),
  },
  ClubTipMembersListScreen: { load: () => import('./ClubTipMembersListScreen'), id: ofClub },
  ClubTaskScreen: { load: () => import('./tasks/ClubTaskScreen'), id: ofClub },
  ClubSetTaskScreen: { load: () => import('./tasks/ClubSetTaskScreen'), id: ofClub },
  StartClubGameScreen: { load: () => import('./StartClubGameScreen'), dark: true, id: ofClub },
  FinishedMissionScreen: {
    load: () => import('./FinishedMissionScreen'),
    id: ({ userID }) => String(userID),
  },
} satisfies Pages<ClubRoomPages>;
