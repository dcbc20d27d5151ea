import type { Pages } from '../routes';

const byParty = ({ partyId }: { partyId: string | number }) => String(partyId);

export default {
  PartyTabScreen: { load: () => import('./lists/PartyTabScreen') },
  PartyDetailScreen: { load: () => import('./detail/PartyDetailScreen'), id: byParty },
  PartyUserDetailScreen: {
    load: () => import('./detail/PartyUserDetailScreen'),
    id: ({ userInfo }: { userInfo: { id: string | number } }) => String(userInfo.id),
  },
  PartyApplyJoinScreen: { load: () => import('./apply/PartyApplyJoinScreen'), id: byParty },
  PartyApplyJoinConfirmScreen: { load: () => import('./apply/PartyApplyJoinConfirmScreen') },
  PartyApplyHandleListScreen: { load: () => import('./apply/PartyApplyHandleListScreen'), id: byParty },
  PartyChat: { load: () => import('./chat/PartyChat'), id: byParty },
  PartyChatSetScreen: { load: () => import('./chat/PartyChatSetScreen') },
  PartyMembersListScreen: { load: () => import('./chat/PartyMembersListScreen') },
  PartyRemoveMemberScreen: { load: () => import('./chat/PartyRemoveMemberScreen') },
  InviteOthersScreen: { load: () => import('./invite/InviteOthersScreen'), id: byParty },
  PartyStartScreen: {
    load: () => import('./form/PartyStartScreen'),
    gestures: false,
    id: ({ id }: { id?: string } = {}) => id && String(id),
  },
  PartyNameScreen: { load: () => import('./form/PartyNameScreen') },
  PartyRedEnvelopesScreen: { load: () => import('./form/PartyRedEnvelopesScreen') },
  PartyAreaScreen: { load: () => import('./place/PartyAreaScreen') },
  PartyChooseCityScreen: { load: () => import('./place/PartyChooseCityScreen') },
} satisfies Pages;
