import { format } from '../i18n/format';
import type { TextKey } from '../i18n/keys';
import { translate } from '../i18n/translate';
import type { ChatOf } from '../models/chat/Chat';
import type { PacketContent } from '../models/chat/content';
import { type ChatContentType, PackType } from '../models/chat/enums';
import { deleteLineFeed } from './text/text';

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

/** On the foot of a packet's card. */
const cardKinds: Texts = {
  ...clubKinds,
  [PackType.World]: 'worldRedPacket',
  [PackType.Recharge]: 'largeRechargeRedPacket',
  [PackType.PersonalTask]: 'rewardRedPacket',
  [PackType.Match]: 'rewardRedPacket',
  [PackType.Adventure]: 'packetItemPacketType',
};

const games: Record<number, TextKey | undefined> = { 1: 'iSendAdventure', 2: 'iSendTrueWords' };

/** What stands on a packet's card, where the kind has words of its own. */
const cards: { [Kind in PackType]?: (content: PacketContent) => { title: string; tip?: string } } = {
  [PackType.Reward]: ({ remark }) => ({ title: deleteLineFeed(remark) }),
  [PackType.World]: ({ remark }) => ({ title: deleteLineFeed(remark) }),
  [PackType.Task]: ({ remark }) => ({ title: deleteLineFeed(remark) }),
  [PackType.PartyReward]: ({ remark }) => ({ title: deleteLineFeed(remark) }),
  [PackType.PersonalTask]: () => ({ title: translate('thankForMission') }),
  [PackType.Party]: () => ({ title: translate('partyRedPacketRemark') }),
  [PackType.Secretary]: () => ({ title: translate('secretaryPacketTitle') }),
  [PackType.Match]: ({ money = 0, placing = '' }) => ({
    title: String(money),
    tip: translate('rankNumber1') + placing + translate('rankNumber2'),
  }),
  [PackType.Adventure]({ extraInfo, totalMoney = 0 }) {
    const game = games[Number(extraInfo?.adventure_type)];
    return { title: game ? translate(game) : '', tip: translate('packetTotalMoney') + totalMoney };
  },
};

/** What the kinds of red packet are called. */
export const PacketUtil = {
  getPacketTextByType: (kind: PackType | undefined) => text(cardKinds, kind),

  /** The words on a packet that can still be opened. */
  getPacketChatItemInfoByContent(content: PacketContent) {
    const card = cards[content.type!]?.(content);
    return {
      packetType: PacketUtil.getPacketTextByType(content.type),
      packetTitle: card?.title ?? translate('bestWishes'),
      packetTip: card?.tip ?? translate('tapToOpen'),
    };
  },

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
