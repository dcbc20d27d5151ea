import { format } from '../../i18n/format';
import { isolated } from '../../i18n/isolated';
import type { TextKey } from '../../i18n/keys';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import type { ChatOf } from '../../models/chat/Chat';
import type { PacketContent } from '../../models/chat/content';
import { type ChatContentType, PackType } from '../../models/chat/enums';
import type { PacketDetailInfo } from '../../models/chat/packet';
import { oneLine } from '../../utils/text/text';
import { TimeUtils } from '../../utils/time/TimeUtils';

type Texts = { [Kind in PackType]?: TextKey };

const clubKinds: Texts = {
  [PackType.Everyday]: 'dailyRedPacket',
  [PackType.Reward]: 'welfareRedPacket',
  [PackType.Task]: 'missionRedPacket',
  [PackType.Party]: 'partyRedPacket',
  [PackType.PartyReward]: 'welfareRedPacket',
  [PackType.Secretary]: 'secretaryPacketType',
};

/** What the list of clubs says about a red packet, after the sender's name. */
const sentInClub: Texts = {
  [PackType.Reward]: 'chatSendWelfareRedPacket',
  [PackType.Task]: 'chatSendMissionRedPacket',
  [PackType.Party]: 'chatSendPartyRedPacket',
  [PackType.PartyReward]: 'chatSendWelfareRedPacket',
  [PackType.Secretary]: 'chatSendSecretaryRedPacket',
};

/** A duration in words, in whole minutes. Without a value, it is one minute. */
export const packetTime = (seconds?: number): string =>
  TimeUtils.formatRedPacketExpireTime(Math.floor((seconds || 60) / 60));

const text = (texts: Texts, kind: PackType | undefined): string => {
  const key = texts[kind!];
  return key ? translate(key) : '';
};

/** The name of each kind of red packet, at the foot of its card. */
const cardKinds: Texts = {
  ...clubKinds,
  [PackType.World]: 'worldRedPacket',
  [PackType.Recharge]: 'largeRechargeRedPacket',
  [PackType.PersonalTask]: 'rewardRedPacket',
  [PackType.Match]: 'rewardRedPacket',
  [PackType.Adventure]: 'packetItemPacketType',
};

const games: Record<number, TextKey | undefined> = { 1: 'iSendAdventure', 2: 'iSendTrueWords' };

/** The texts on a packet's card, for kinds that have their own. */
const cards: { [Kind in PackType]?: (content: PacketContent) => { title: string; tip?: string } } = {
  [PackType.Reward]: ({ remark }) => ({ title: oneLine(remark) }),
  [PackType.World]: ({ remark }) => ({ title: oneLine(remark) }),
  [PackType.Task]: ({ remark }) => ({ title: oneLine(remark) }),
  [PackType.PartyReward]: ({ remark }) => ({ title: oneLine(remark) }),
  [PackType.PersonalTask]: () => ({ title: translate('thankForMission') }),
  [PackType.Party]: () => ({ title: translate('partyRedPacketRemark') }),
  [PackType.Secretary]: () => ({ title: translate('secretaryPacketTitle') }),
  [PackType.Match]: ({ money = 0, placing = '' }) => ({
    title: thousands(money),
    tip: translate('rankNumber1') + placing + translate('rankNumber2'),
  }),
  [PackType.Adventure]({ extraInfo, totalMoney = 0 }) {
    const game = games[Number(extraInfo?.adventure_type)];
    return { title: game ? translate(game) : '', tip: translate('packetTotalMoney') + thousands(totalMoney) };
  },
};

/** The names of red packets in the lists of sent and received ones, where no card is next to them. */
const recordKinds: Texts = {
  ...cardKinds,
  [PackType.PersonalTask]: 'missonRewardRedPacket',
  [PackType.PartyReward]: 'partyRewardRedPacket',
  [PackType.Match]: 'worldQuestionRedPacket',
  [PackType.Adventure]: 'riskGamePacket',
};

const sharedKinds: Texts = {
  [PackType.Everyday]: 'dailyRedPacket',
  [PackType.Reward]: 'welfareRedPacket',
  [PackType.World]: 'worldRedPacket',
  [PackType.Task]: 'missionRedPacket',
  [PackType.Recharge]: 'worldRedPacket',
  [PackType.PersonalTask]: 'rewardRedPacket',
  [PackType.Secretary]: 'secretaryPacketType',
};

const lifetimes: Texts = {
  [PackType.PersonalTask]: 'notAccepetIn24hour',
  [PackType.Party]: 'notAccepetIn24hour',
  [PackType.Everyday]: 'notAccepetIn1hour',
  [PackType.Reward]: 'notAccepetIn1hour',
  [PackType.Task]: 'notAccepetIn1hour',
  [PackType.PartyReward]: 'notAccepetIn1hour',
  [PackType.Secretary]: 'notAccepetIn1hour',
  [PackType.Adventure]: 'notAccepetIn1Minute',
  [PackType.Match]: 'notAccepetIn10Minutes',
};

const isWorld = (kind: PackType) => kind === PackType.World || kind === PackType.Recharge;

type Lines = (content: PacketContent) => { packetTypeText?: string; packetText: string };
const remarkLine: Lines = ({ remark }) => ({ packetText: oneLine(remark) });

/** The two lines above the button that opens a packet, for kinds that have their own. */
const openings: { [Kind in PackType]?: Lines } = {
  [PackType.Reward]: remarkLine,
  [PackType.PartyReward]: remarkLine,
  [PackType.Recharge]: () => ({
    packetTypeText: translate('worldRedPacket'),
    packetText: translate('bestWishes'),
  }),
  [PackType.PersonalTask]: () => ({ packetText: translate('thankForMission') }),
  [PackType.Party]: () => ({ packetText: translate('partyRedPacketRemark') }),
  [PackType.Match]: ({ placing = '' }) => ({
    packetText: translate('rankNumber1') + placing + translate('rankNumber2'),
  }),
  [PackType.Adventure]({ extraInfo }) {
    const game = extraInfo?.adventure_type;
    const words = game === undefined ? 'clickToReceive' : game === 1 ? 'bigAdventure4' : 'truthGame4';
    return { packetTypeText: translate('initiate1'), packetText: translate(words) };
  },
};

type Header = (detail: PacketDetailInfo) => { text?: string; memo?: string };

/** The texts at the top of a packet's page. */
const headers: { [Kind in PackType]?: Header } = {
  [PackType.Everyday]: () => ({ text: translate('dailyRedPacket') }),
  [PackType.Reward]: () => ({ text: translate('welfareRedPacket') }),
  [PackType.PartyReward]: () => ({ text: translate('welfareRedPacket') }),
  [PackType.World]: () => ({ text: translate('worldRedPacket') }),
  [PackType.Recharge]: ({ sender }) => ({ text: sender.nickname, memo: translate('theHongbaoNoDiamond') }),
  [PackType.PersonalTask]: () => ({ text: translate('rewardRedPacket'), memo: translate('thankForMission') }),
  [PackType.Party]: () => ({ text: translate('partyRedPacket'), memo: translate('partyRedPacketRemark') }),
  [PackType.Adventure]({ sender, adventure_game }) {
    const game =
      adventure_game && translate(Number(adventure_game.type) === 1 ? 'bigAdventure2' : 'truthGame2');
    return { text: isolated(sender.nickname) + translate('initiate') + (game ?? ''), memo: '' };
  },
  [PackType.Secretary]: () => ({
    text: translate('secretaryPacketType'),
    memo: translate('packetOverlayPacketText'),
  }),
};

/** The texts about red packets, by their kind. */
export const PacketUtil = {
  getPacketTextByType2: (kind: PackType) => text(recordKinds, kind),
  getSharePacketTextByType: (kind: PackType) => text(sharedKinds, kind),

  /** The lines above the button that opens a packet, with general texts for kinds without their own. */
  getReceivePacketTypeAndText: (content: PacketContent) => ({
    packetTypeText: PacketUtil.getPacketTextByType(content.type),
    packetText: translate('clickToReceive'),
    ...openings[content.type!]?.(content),
  }),

  /** How long an expired packet could be opened. `seconds` is given for packets of the world channel. */
  getRedPacketModalExpiredText(kind: PackType, seconds?: number): string {
    if (!isWorld(kind)) return text(lifetimes, kind);
    return format(translate('notAccepetTime'), { time: packetTime(seconds) });
  },

  getReceivePacketErrorText: (kind: PackType) =>
    translate(isWorld(kind) ? 'worldRedPacketError' : 'yourNetworkIsNotStable'),

  getPacketDetailTextAndOther: (detail: PacketDetailInfo) => ({
    text: '',
    memo: oneLine(detail.memo),
    ...headers[detail.type]?.(detail),
  }),

  getPacketTextByType: (kind: PackType | undefined) => text(cardKinds, kind),

  /** The texts on a packet's card, with general ones for kinds that have none of their own. */
  getPacketChatItemInfoByContent(content: PacketContent) {
    const card = cards[content.type!]?.(content);
    return {
      packetType: PacketUtil.getPacketTextByType(content.type),
      packetTitle: card?.title ?? translate('bestWishes'),
      packetTip: card?.tip ?? translate('tapToOpen'),
    };
  },

  /** The name of a packet in a notice of a club or a party. */
  getClubPacketTextByType3: (kind: PackType | undefined) => text(clubKinds, kind),

  /** The line about a packet in the list of clubs. */
  getClubLastPacketChatText(
    { content }: Pick<ChatOf<ChatContentType.Packet>, 'content'>,
    sender?: { nickname?: string },
  ): string {
    const nickname = isolated(sender?.nickname ?? '');
    if (content.type === PackType.Everyday) return translate('dailyRedPacket');
    if (content.type === PackType.Adventure)
      return format(translate('adventureHasStartedText'), { nickname, money: content.totalMoney ?? '' });
    const sent = text(sentInClub, content.type);
    return sent && nickname + sent;
  },
};
