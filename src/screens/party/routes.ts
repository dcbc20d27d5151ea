import type { Flag } from '../../core/enums';
import { TouristAuthType } from '../../core/enums';
import type { PartyChatInfoDto, PartyMember, PartyStatus } from '../../models/party';
import type { Pages } from '../routes';
import type { Reservation } from './form/partyForm';
import type { Area, PartyPlace } from './place/usePlaceSearch';

interface PartyPages {
  PartyTabScreen: undefined;
  PartyDetailScreen: { partyId: string };
  PartyUserDetailScreen: { userInfo: PartyMember; partyId: string };
  PartyApplyJoinScreen: { partyId: string; ticketHotelFlag: Flag };
  PartyApplyJoinConfirmScreen: undefined;
  PartyApplyHandleListScreen: { partyId: string; status?: PartyStatus };
  PartyChat: { partyId: string };
  PartyChatSetScreen: { partyChatInfo: PartyChatInfoDto };
  PartyMembersListScreen: { partyId: string };
  PartyRemoveMemberScreen: { partyId: string };
  InviteOthersScreen: { partyId: string };
  /** `id` and `editflag` change an existing party; `data` is the reservation for a new one. */
  PartyStartScreen: {
    type?: number;
    clubId?: string;
    clubOwner?: string;
    id?: string;
    editflag?: boolean;
    data?: Reservation;
  };
  PartyNameScreen: { name?: string };
  PartyRedEnvelopesScreen: { editflag?: boolean; minRedMoney?: number };
  PartyAreaScreen: undefined;
  PartyChooseCityScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends PartyPages {}
  interface Answers {
    PartyNameScreen: string;
    /** The reward in diamonds, as a string of digits. */
    PartyRedEnvelopesScreen: string;
    PartyAreaScreen: PartyPlace;
    PartyChooseCityScreen: Area;
  }
}

const byParty = ({ partyId }: { partyId: string }) => partyId;

export default {
  PartyTabScreen: { load: () => import('./lists/PartyTabScreen'), dark: true },
  PartyDetailScreen: { load: () => import('./detail/PartyDetailScreen'), dark: true, id: byParty },
  PartyUserDetailScreen: {
    load: () => import('./detail/PartyUserDetailScreen'),
    dark: true,
    id: ({ userInfo }) => String(userInfo.id),
  },
  PartyApplyJoinScreen: {
    load: () => import('./apply/PartyApplyJoinScreen'),
    guestsHear: TouristAuthType.Common,
    id: byParty,
  },
  PartyApplyJoinConfirmScreen: { load: () => import('./apply/PartyApplyJoinConfirmScreen') },
  PartyApplyHandleListScreen: { load: () => import('./apply/PartyApplyHandleListScreen'), id: byParty },
  PartyChat: { load: () => import('./chat/PartyChat'), id: byParty },
  PartyChatSetScreen: {
    load: () => import('./chat/PartyChatSetScreen'),
    id: ({ partyChatInfo }) => String(partyChatInfo.id),
  },
  PartyMembersListScreen: { load: () => import('./chat/PartyMembersListScreen'), id: byParty },
  PartyRemoveMemberScreen: { load: () => import('./chat/PartyRemoveMemberScreen'), id: byParty },
  InviteOthersScreen: { load: () => import('./invite/InviteOthersScreen'), id: byParty },
  PartyStartScreen: {
    load: () => import('./form/PartyStartScreen'),
    guestsHear: TouristAuthType.Common,
    gestures: false,
    id: ({ id, data }) => String(id ?? (data ? `reservation ${data.reserve_id}` : '')),
  },
  PartyNameScreen: { load: () => import('./form/PartyNameScreen') },
  PartyRedEnvelopesScreen: { load: () => import('./form/PartyRedEnvelopesScreen') },
  PartyAreaScreen: { load: () => import('./place/PartyAreaScreen') },
  PartyChooseCityScreen: { load: () => import('./place/PartyChooseCityScreen') },
} satisfies Pages<PartyPages>;
