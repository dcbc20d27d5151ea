import type { Id } from '../../api/types';
import { TouristAuthType } from '../../core/enums';
import type { ClubInfo } from '../../models/club';
import type { Pages } from '../routes';

/** The params of a page that asks for one setting of a club, which is being created or exists already. */
type WizardStep = { type: 'create' } | { type: 'update'; clubId: string };

interface ClubPages {
  ClubSearchScreen: undefined;
  ClubDetailScreen: { clubID?: Id; club?: ClubInfo };
  ClubRequestScreen: { clubID: string; clubName: string };
  ClubNameScreen: WizardStep;
  ClubGenderScreen: WizardStep;
  ClubDescScreen: WizardStep;
  ClubTimeScreen: WizardStep;
  ClubMoneyScreen: WizardStep;
  ClubSetting: { clubId: string; type: 'self' | 'other' };
  ClubMemberManagement: { clubId: string };
  ClubInvitingMembers: { clubId: string };
  ClubInvitingMembersIos: { clubId: string };
  ClubSecretaryScreen: { clubId: string };
  ClubAddSecretaryScreen: { clubId: string; type: 'new' | 'update' };
  ClubSetSecretaryMoneyScreen:
    | { type: 'new'; clubId: string; secretaries: string[] }
    | { type: 'update'; clubId: string; packetAmount: number; day: number };
  ClubManageSecretaryScreen: { clubId: string };
  ClubmessageScreen: undefined;
  ClubUpdateScreen: { clubId: string; isCanUpdateClub: boolean; isSecretary: boolean };
  ClubRequestVideoScreen: { clubID: string };
}
declare module '../../core/ui' {
  interface Routes extends ClubPages {}
}

/** Returns the id of the page's club; empty while the club is being created. */
const ofClub = (params: WizardStep | { clubId: string }) => ('clubId' in params ? String(params.clubId) : '');

export default {
  Club: { load: () => import('./tab/ClubTabScreen') },
  ClubSearchScreen: { load: () => import('./search/ClubSearchScreen') },
  ClubDetailScreen: {
    load: () => import('./detail/ClubDetailScreen'),
    dark: true,
    id: ({ club, clubID }) => String(club?.id ?? clubID),
  },
  ClubRequestScreen: {
    load: () => import('./detail/ClubRequestScreen'),
    guestsHear: TouristAuthType.Common,
    id: ({ clubID }) => String(clubID),
  },
  ClubNameScreen: {
    load: () => import('./wizard/ClubNameScreen'),
    dark: true,
    guestsHear: TouristAuthType.Common,
    id: ofClub,
  },
  ClubGenderScreen: { load: () => import('./wizard/ClubGenderScreen'), id: ofClub },
  ClubDescScreen: { load: () => import('./wizard/ClubDescScreen'), dark: true, id: ofClub },
  ClubTimeScreen: { load: () => import('./wizard/ClubTimeScreen'), dark: true, id: ofClub },
  ClubMoneyScreen: { load: () => import('./wizard/ClubMoneyScreen'), dark: true, id: ofClub },
  ClubSetting: { load: () => import('./settings/ClubSetting'), id: ofClub },
  ClubMemberManagement: { load: () => import('./members/ClubMemberManagement'), id: ofClub },
  ClubInvitingMembers: { load: () => import('./members/ClubInvitingMembers'), id: ofClub },
  ClubInvitingMembersIos: { load: () => import('./members/ClubInvitingMembers'), id: ofClub },
  ClubSecretaryScreen: { load: () => import('./secretary/ClubSecretaryScreen'), id: ofClub },
  ClubAddSecretaryScreen: { load: () => import('./secretary/ClubAddSecretaryScreen'), id: ofClub },
  ClubSetSecretaryMoneyScreen: { load: () => import('./secretary/ClubSetSecretaryMoneyScreen'), id: ofClub },
  ClubManageSecretaryScreen: { load: () => import('./secretary/ClubManageSecretaryScreen'), id: ofClub },
  ClubmessageScreen: { load: () => import('./centre/ClubmessageScreen') },
  ClubUpdateScreen: { load: () => import('./superclub/ClubUpdateScreen'), dark: true, id: ofClub },
  ClubRequestVideoScreen: {
    load: () => import('./superclub/ClubRequestVideoScreen'),
    dark: true,
    guestsHear: TouristAuthType.Common,
    id: ({ clubID }) => String(clubID),
  },
} satisfies Pages<ClubPages & { Club: undefined }>;
