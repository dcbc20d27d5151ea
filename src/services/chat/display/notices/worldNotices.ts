import type { TextKey } from '../../../../i18n/keys';
import { thousands } from '../../../../i18n/thousands';
import { inChinese, translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackType, RankType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import { diamondsAsYuan } from '../../../wallet/amounts';
import { filled, line, nickname, type Texts } from './noticeTexts';

const tops: Record<number, TextKey | undefined> = {
  [RankType.Strength]: 'comesToTop1OfPowerRanking',
  [RankType.Male]: 'comesToTop1OfMenRanking',
  [RankType.Female]: 'comesToTop1OfGirlsRanking',
};

/** Says who sent a packet, its sum, and the club or party that got it. */
const packetTo = (key: TextKey, { sender, packet }: Payload, place?: Payload): string =>
  filled(key, { nickname: sender?.nickname, total_money: packet?.total_money, name: place?.name });

export const worldNotices: Texts<string | undefined> = {
  [Notice.WorldMemberRank]: ({ user, type }) => {
    const top = tops[type];
    return top && line(nickname(user), translate(top));
  },

  [Notice.WorldPacketInfo]: (data) => {
    const isDaily = Number(data.packet?.type) === PackType.Everyday;
    return data.club && packetTo(isDaily ? 'worldPacketInfoDaily' : 'worldPacketInfoBonus', data, data.club);
  },
  [Notice.WorldPartyPacketInfo]: (data) => {
    const isEvent = Number(data.packet?.type) === PackType.Party;
    const key = isEvent ? 'worldPartyPacketInfoEvent' : 'worldPartyPacketInfoWorld';
    return data.party && packetTo(key, data, data.party);
  },
  [Notice.WorldPersonalTaskPacketInfo]: (data) => packetTo('worldPersonalTaskPacketInfo', data),
  [Notice.LargeAmountAdventureGame]: (data) =>
    Object.keys(data).length ? packetTo('worldPacketInfoGame', data, data.club) : '',

  [Notice.WorldPersonalTaskInfo]: ({ user, personal_task }) =>
    filled('worldPersonalTaskInfo', {
      nickname: user?.nickname,
      reward: diamondsAsYuan(personal_task?.reward),
    }),
  [Notice.WorldLikeInfo]: ({ give_user, user, like_num }) =>
    give_user
      ? filled('worldCompetitionPraiseBubble', { nickname: give_user.nickname, like_num })
      : filled('worldLikeInfo', { nickname: user?.nickname, like_num }),
  [Notice.WorldCreatNewParty]: ({ party }) =>
    filled('worldCreatNewParty', { packet_money: diamondsAsYuan(party?.packet_money), name: party?.name }),

  [Notice.WorldRoshamboOpen]: ({ user }) =>
    line(nickname(user), translate('hostGame'), translate('roshamboGameRoom')),
  [Notice.WorldAnimalGameAboutOver]: 'worldAnimalGameAboutOver',
  [Notice.WorldAnimalGameResult]: 'worldAnimalGameResult',
  [Notice.WorldAnimalGameNoWinner]: 'worldAnimalGameResult',

  [Notice.WorldQuestionStart]: ({ packet_money: money }) =>
    inChinese()
      ? line('我发起了¥', thousands(money ?? ''), '的性格测试')
      : line('Take my personality test and win up to ¥', thousands(money ?? '')),
  [Notice.WorldQuestionEnd]: () =>
    inChinese() ? '我的性格测试游戏已结束' : 'My personality test is now closed',

  [Notice.CompetitionWinnerChange]: ({ user }) => `${nickname(user)} ${translate('competitionWinnerChange')}`,
  [Notice.CompetitionChampionBorn]: ({ user }) =>
    [translate('competitionChampionBorn1'), nickname(user), translate('competitionChampionBorn2')].join(' '),
};
