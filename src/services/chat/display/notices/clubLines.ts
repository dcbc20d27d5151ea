import { sameId } from '../../../../core/sameId';
import { format } from '../../../../i18n/format';
import { isolated } from '../../../../i18n/isolated';
import type { TextKey } from '../../../../i18n/keys';
import { thousands } from '../../../../i18n/thousands';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackReceiveFlag, RankType, TaskType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import { oneLine } from '../../../../utils/text/text';
import { PacketUtil } from '../../../wallet/PacketUtil';
import { type Line, type LineContext, type Lines, leadTo, memberLink, strong } from './line';

interface Ladder {
  top: TextKey;
  listed: TextKey;
  /** The tab of the ranking page that shows the ranking which the notice is about. */
  tab?: number;
}

const power: Ladder = { top: 'comesToTop1OfPowerRanking', listed: 'comesToPowerRanking', tab: 1 };
const ladders: Record<number, Ladder | undefined> = {
  [RankType.Male]: { top: 'comesToTop1OfMenRanking', listed: 'comesToMenRanking' },
  [RankType.Female]: { top: 'comesToTop1OfGirlsRanking', listed: 'comesToWomenRanking', tab: 0 },
  [RankType.Strength]: power,
};

function rankReached({ user, type, is_top }: Payload, context: LineContext): Line | undefined {
  if (!user) return;
  const { top, listed, tab } = ladders[type] ?? power;
  const { gotoRankListTab: go } = context.on;
  const press = go && tab !== undefined ? () => go(tab) : undefined;
  const text = translate(Number(is_top) ? top : listed);
  return { look: 'ribbon', pieces: [memberLink(user, context), ' ', { text, press }] };
}

/** Who opened whose red packet, in a club or at a party. */
function packetOpened(data: Payload, { owner, on }: LineContext): Line | undefined {
  const { packReceiveFlag: flag, user, type, packet_id, packet_remain_num: left } = data;
  const others = {
    [PackReceiveFlag.OtherReceive]: () => `${isolated(user.nickname)}${translate('openedYour')}`,
    [PackReceiveFlag.ReceiveOther]: () =>
      `${translate('youOpened1')}${isolated(user.nickname)}${translate('youOpened2')}`,
  }[flag as PackReceiveFlag];
  if (!user || !others) return;
  const allGone = flag === PackReceiveFlag.OtherReceive && left === 0;
  return {
    pieces: [
      sameId(user.id, owner) ? translate('youHaveOpenedYour') : others(),
      ' ',
      strong(PacketUtil.getClubPacketTextByType3(type), leadTo(on.gotoPacketDetail, packet_id)),
      ...(allGone ? [translate('comma'), translate('redPacketFinished')] : []),
    ],
  };
}

function gameJoined({ user, packReceiveFlag, packet_id }: Payload, { owner, on }: LineContext): Line {
  const others = packReceiveFlag === PackReceiveFlag.OtherReceive ? 'joinYourGame1' : 'joinYourGame3';
  const own = sameId(user?.id, owner);
  const who = own
    ? translate('joinYourGame2')
    : format(translate(others), { nickname: user?.nickname ?? '' });
  return {
    pieces: [who, ' ', strong(translate('joinYourGame4'))],
    press: leadTo(on.gotoPacketDetail, packet_id),
  };
}

function gameEnded({ users_new, user, packet }: Payload, context: LineContext): Line | undefined {
  const winners: Payload[] = (Array.isArray(users_new) ? users_new : [user]).filter((winner) => winner);
  if (!winners.length) return;
  return {
    pieces: [
      strong(translate('adventureGame'), leadTo(context.on.gotoPacketDetail, packet?.id)),
      translate('adventureHasEnded1'),
      ...winners.flatMap((winner, at) => [at ? '、' : '', memberLink(winner, context)]),
      translate('adventureHasEnded2'),
    ],
  };
}

/** A member's name in gold, and the text after it. A text that begins with "'s" follows without a space. */
const textAfterName = (user: Payload, context: LineContext, key: TextKey): Line => {
  const text = translate(key);
  return { pieces: [memberLink(user, context, 'gold'), text.startsWith("'") ? '' : ' ', text] };
};

const memberText =
  (key: TextKey) =>
  ({ user }: Payload, context: LineContext): Line | undefined =>
    user && textAfterName(user, context, key);

/** A notice about a member: she herself reads the text `own`, everybody else her name and `others`. */
const memberOrOwnText =
  (who: string, own: TextKey, others: TextKey) =>
  (data: Payload, context: LineContext): Line | undefined => {
    const user = data[who];
    if (!user) return;
    if (sameId(user.id, context.owner)) return { pieces: [translate(own)] };
    return textAfterName(user, context, others);
  };

/** What became of a member's answer to a truth-or-dare card. */
const verdicts: Record<number, TextKey | undefined> = { 1: 'advTaskRejected', 2: 'advTaskNotSubmit' };

export const clubLines = {
  [Notice.ClubSystemMsg]: ({ text }) => (text ? { pieces: [text] } : undefined),
  [Notice.ClubMemberRank]: rankReached,
  [Notice.ClubUpdateSuperClub]: ({ user }, context) =>
    user && {
      look: 'ribbon',
      pieces: [strong(user.nickname), ' ', translate('updateSuperClubSystem')],
      press: leadTo(context.on.gotoHomeDetail, user.id),
    },

  [Notice.ClubOtherReceivePacket]: packetOpened,
  [Notice.PartyOtherReceivePacket]: packetOpened,
  [Notice.PacketRefunded]: ({ return_diamond }) => ({
    pieces: [
      translate('packetRefundedPart1'),
      strong(` ${thousands(return_diamond ?? '')} `),
      translate('packetRefundedPart2'),
    ],
  }),

  [Notice.ClubTask]: ({ task }, { on }) => {
    if (!task) return;
    const asked = translate(Number(task.content_type) === TaskType.Image ? 'photo' : 'video');
    return {
      pieces: [
        `${translate('dailyMissionOfClubHasBeenPublished')}\n`,
        strong(`[ ${asked} ] ${oneLine(task.content)}`),
      ],
      press: leadTo(on.openTaskOptions, task),
    };
  },
  [Notice.PraiseClubTask]: memberText('praiseYourDailyTask'),
  [Notice.ClubDailyTaskRefuse]: memberOrOwnText('user', 'selfClubDailyTaskRefuse', 'clubDailyTaskRefuse'),

  [Notice.ClubRoshambo]: ({ user }) =>
    user && {
      look: 'game',
      pieces: [
        { text: `${isolated(user.nickname)}\n`, tone: 'title' },
        translate('startedRoShamBo').trim(),
        strong(`  ${translate('clickJoin')}`),
      ],
    },
  [Notice.OtherJoinAdventureGame]: gameJoined,
  [Notice.AdventureGameStart]: gameEnded,
  [Notice.DeliverAdventureGame]: ({ user }, { on }) => ({
    pieces: [{ text: user?.nickname ?? '', tone: 'gold' }, ' ', translate('deliverAdventureGameText')],
    press: leadTo(on.gotoHomeDetail, user?.id),
  }),
  [Notice.ClubAdvTaskMutiDeliverEnd]: ({ user, packet }, context) =>
    user && {
      pieces: [
        memberLink(user, context),
        translate('adventureDeliverMuti1'),
        strong(translate('adventureDeliverMuti2'), leadTo(context.on.gotoPacketDetail, packet?.id)),
      ],
    },
  [Notice.PraiseClubAdvTask]: memberText('praiseYourAdvTask'),
  [Notice.ClubAdvTaskResult]: (data, context) => {
    const verdict = verdicts[data.type];
    return verdict && memberText(verdict)(data, context);
  },
  [Notice.ClubAdvTaskRestart]: memberOrOwnText('reject_user', 'selfAdvTaskRestart', 'advTaskRestart'),

  [Notice.BeClubSecretary]: ({ user }, context) => {
    if (!user) return;
    if (sameId(user.id, context.owner)) return { pieces: [translate('systemBeClubSecretary1')] };
    return {
      pieces: [
        translate('systemBeClubSecretary21'),
        ' ',
        memberLink(user, context, 'gold'),
        ' ',
        translate('systemBeClubSecretary22'),
      ],
    };
  },
  [Notice.RemoveClubSecretary]: 'systemRemoveClubSecretary',
  [Notice.ClubSecretaryPacketSendFailed]: 'systemSecretarySendFailed',
  [Notice.ClubSecretaryNotStartParty]: 'systemClubSecretaryNotStartParty',
} satisfies Lines;
