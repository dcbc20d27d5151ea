import type { Id } from '../../api/types';
import { registerView } from '../../components/overlay/views';
import { TouristAuthType } from '../../core/enums';
import type { PacketDetailInfo } from '../../models/chat';
import type { PackType } from '../../models/chat/enums';
import type { Pages } from '../routes';

interface PacketPages {
  PacketDetail: { packetId: string; packetDetail: PacketDetailInfo; redPacketShareFlag?: boolean };
  SendPacket: {
    type: PackType.Reward | PackType.World | PackType.PartyReward | PackType.Adventure;
    clubId?: string;
    partyId?: string;
    /** The kind of the game's card: 1 dare, 2 truth. */
    adventureType?: number;
    /** True if the member wrote the game's task, instead of choosing a card. */
    isDiy?: boolean;
    content?: string;
    id?: Id | null;
  };
}
declare module '../../core/ui' {
  interface Routes extends PacketPages {}
}

registerView(
  'openPacket',
  { load: () => import('./OpenPacket') },
  { kind: 'pop', ofPage: true, backdrop: 0.6 },
);

export default {
  PacketDetail: {
    load: () => import('./PacketDetailScreen'),
    id: ({ packetId }) => packetId,
  },
  SendPacket: {
    load: () => import('./SendPacketScreen'),
    id: ({ type, clubId, partyId }) => `${type} ${clubId ?? partyId}`,
    guestsHear: TouristAuthType.Common,
  },
} satisfies Pages<PacketPages>;
