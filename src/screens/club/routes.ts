import type { Pages } from '../routes';

/** None for a club that is only being founded. */
const ofClub = (params?: { clubId?: string | number }) => String(params?.clubId ?? '');

export default {
  Club: { load: () => import('./tab/ClubTabScreen') },
  ClubSearchScreen: { load: () => import('./search/ClubSearchScreen') },
  ClubDetailScreen: {
    load: () => import('./detail/ClubDetailScreen'),
    id: ({ club, clubID }) => String(club?.id ?? clubID),
  },
  ClubRequestScreen: { load: () => import('./detail/ClubRequestScreen'), id: ({ clubID }) => String(clubID) },
  ClubNameScreen: { load: () => import('./wizard/ClubNameScreen'), id: ofClub },
  ClubGenderScreen: { load: () => import('./wizard/ClubGenderScreen'), id: ofClub },
  ClubDescScreen: { load: () => import('./wizard/ClubDescScreen'), id: ofClub },
  ClubTimeScreen: { load: () => import('./wizard/ClubTimeScreen'), id: ofClub },
  ClubMoneyScreen: { load: () => import('./wizard/ClubMoneyScreen'), id: ofClub },
  ClubSetting: { load: () => import('./settings/ClubSetting'), id: ofClub },
  ClubMemberManagement: { load: () => import('./members/ClubMemberManagement'), id: ofClub },
  ClubInvitingMembers: { load: () => import('./members/ClubInvitingMembers'), id: ofClub },
  ClubInvitingMembersIos: { load: () => import('./members/ClubInvitingMembers'), id: ofClub },
  ClubSecretaryScreen: { load: () => import('./secretary/ClubSecretaryScreen'), id: ofClub },
  ClubAddSecretaryScreen: { load: () => import('./secretary/ClubAddSecretaryScreen'), id: ofClub },
  ClubSetSecretaryMoneyScreen: { load: () => import('./secretary/ClubSetSecretaryMoneyScreen'), id: ofClub },
  ClubManageSecretaryScreen: { load: () => import('./secretary/ClubManageSecretaryScreen'), id: ofClub },
  ClubmessageScreen: { load: () => import('./centre/ClubmessageScreen') },
  ClubUpdateScreen: { load: () => import('./superclub/ClubUpdateScreen'), id: ofClub },
  ClubRequestVideoScreen: {
    load: () => import('./superclub/ClubRequestVideoScreen'),
    id: ({ clubID }) => String(clubID),
  },
} satisfies Pages;
