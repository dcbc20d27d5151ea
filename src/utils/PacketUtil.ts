import { format } from '../i18n/format';
import type { TextKey } from '../i18n/keys';
import { translate } from '../i18n/translate';
import type { ChatOf } from '../models/chat/Chat';
import { type ChatContentType, PackType } from '../models/chat/enums';

type Texts = { [Kind in PackType]?: TextKey };

const clubKinds: Texts = {
  [PackType.Everyday]: 'dailyRedPacket',
  [PackType.Reward]: 'welfareRedPacket',
  [PackType.Task]: 'missionRedPacket',
  [PackType.Party]: 'partyRedPacket',
  [PackType.PartyReward]: 'welfareRedPacket',
  [PackType.Secretary]: 'secretaryPacketType',
};

/** Follow the sender's name. */
const sentInClub: Texts = {
  [PackType.Reward]: 'chatSendWelfareRedPacket',
  [PackType.Task]: 'chatSendMissionRedPacket',
  [PackType.Party]: 'chatSendPartyRedPacket',
  [PackType.PartyReward]: 'chatSendWelfareRedPacket',
  [PackType.Secretary]: 'chatSendSecretaryRedPacket',
};

const text = (texts: Texts, kind: PackType | undefined): string => {
  const key = texts[kind!];
  return key ? translate(key) : '';
};

/** What the kinds of red packet are called. */
export const PacketUtil = {
  /** Where a notice names a packet of a club or a party. */
  getClubPacketTextByType3: (kind: PackType | undefined) => text(clubKinds, kind),

  /** A packet that was sent to a club, as the list of clubs tells it. */
  getClubLastPacketChatText(
    { content }: Pick<ChatOf<ChatContentType.Packet>, 'content'>,
    sender?: { nickname?: string },
  ): string {
    const nickname = sender?.nickname ?? '';
    if (content.type === PackType.Everyday) return translate('dailyRedPacket');
    if (content.type === PackType.Adventure)
      return format(translate('adventureHasStartedText'), { nickname, money: content.totalMoney ?? '' });
    const sent = text(sentInClub, content.type);
    return sent && nickname + sent;
  },
};
