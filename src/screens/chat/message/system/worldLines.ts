import { format } from '../../../../i18n/format';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackReceiveStatus, RankType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import {
  type Line,
  type LineContext,
  type Lines,
  leadTo,
  memberLink,
  strong,
} from '../../../../services/chat/display/notices/line';
import { diamondsAsYuan, yuan } from '../../../../services/wallet/amounts';

const tops: Record<number, TextKey | undefined> = {
  [RankType.Male]: 'comesToTop1OfMenRanking',
  [RankType.Female]: 'comesToTop1OfGirlsRanking',
};

/**
 * Returns "Ann sent a ¥50 red packet in the Rose club". The order of the parts differs between the languages.
 */
function packetSent({ sender, packet, club, party }: Payload, context: LineContext): Line | undefined {
  const place = club ?? party;
  if (!sender || !packet || !place) return;
  const { on } = context;
  const name = strong(
    place.name,
    club ? leadTo(on.gotoClubDetail, club.id) : leadTo(on.gotoPartyDetail, party.id),
  );
  const packetOf = [
    translate('sentHongbao3'),
    yuan(packet.total_money),
    translate('sentHongbao4'),
    inChinese() ? '' : ' ',
    translate('redPacket'),
  ];
  const where = [translate('sentHongbao1'), ' ', name, ' '];
  return {
    look: 'pill',
    pieces: inChinese()
      ? [memberLink(sender, context), ' ', ...where, ...packetOf]
      : [
          memberLink(sender, context),
          ' ',
          ...packetOf,
          ...where,
          translate(club ? 'sentHongbao2' : 'sentHongbao5'),
        ],
  };
}

function gamePosted({ sender, club, packet }: Payload, context: LineContext): Line {
  const amount = { total_money: packet?.total_money ?? '' };
  // Both texts get the red packet's amount: English names it in the first one, Chinese in the second.
  return {
    look: 'pill',
    pieces: [
      memberLink(sender, context),
      ' ',
      format(translate('worldPacketInfoGame1'), amount),
      ' ',
      strong(club?.name, leadTo(context.on.gotoClubDetail, club?.id)),
      ' ',
      format(translate('worldPacketInfoGame2'), amount),
    ],
  };
}

function liked(
  { user, give_user: liked, like_num: num, submit_id }: Payload,
  context: LineContext,
): Line | undefined {
  if (!user) return;
  const { gotoHomeDetail, gotoCompetitionDetail, gotoCompetitionSubmitDetail } = context.on;
  if (liked)
    return {
      look: 'pill',
      pieces: [
        memberLink(liked, context),
        format(translate('worldCompetitionPraise'), { num: num ?? '' }),
        strong(translate('tapForDetail')),
      ],
      press: submit_id ? leadTo(gotoCompetitionSubmitDetail, submit_id) : gotoCompetitionDetail,
    };
  return {
    look: 'pill',
    pieces: [
      strong(user.nickname),
      translate('likeInWorldCompPreffix'),
      num,
      translate('likeInWorldCompSuffix'),
    ],
    press: leadTo(gotoHomeDetail, user.id),
  };
}

/** Returns a system message in the bubble of its sender. A touch opens the details. */
const bubble = (pieces: Line['pieces'], press: Line['press']): Line => ({
  look: 'bubble',
  pieces: [...pieces, ' ', strong(translate('hongbaosYouSentExpired2'))],
  press,
});

const praised = (pieces: Line['pieces']): Line => ({ look: 'worldRibbon', pieces });

export const worldLines = {
  [Notice.WorldMemberRank]: ({ user, type }, context) =>
    user && praised([memberLink(user, context), ' ', translate(tops[type] ?? 'comesToTop1OfPowerRanking')]),
  [Notice.CompetitionWinnerChange]: ({ user }, context) =>
    user && praised([memberLink(user, context), ' ', translate('competitionWinnerChange')]),
  [Notice.CompetitionChampionBorn]: ({ user }, context) =>
    user &&
    praised([
      translate('competitionChampionBorn1'),
      ' ',
      memberLink(user, context),
      ' ',
      translate('competitionChampionBorn2'),
    ]),

  [Notice.WorldPacketInfo]: packetSent,
  [Notice.WorldPartyPacketInfo]: packetSent,
  [Notice.LargeAmountAdventureGame]: gamePosted,
  [Notice.WorldLikeInfo]: liked,
  [Notice.WorldPersonalTaskPacketInfo]: ({ sender, packet }, context) =>
    sender &&
    packet && {
      look: 'pill',
      pieces: [
        memberLink(sender, context),
        ' ',
        translate('sendMoney'),
        packet.total_money,
        translate('personalTaskPacketWorldMsg'),
        ' ',
        strong(translate('seeDetail'), leadTo(context.on.gotoHomeDetail, sender.id)),
      ],
    },

  [Notice.WorldOtherReceivePacket]: ({ receiveStatus, sender, packet }, { on }) => {
    if (!sender || !packet) return;
    const allTaken = receiveStatus === PackReceiveStatus.ReceiveAll;
    const fate = translate(allTaken ? 'hongbaosYouSentAreAllReceived1' : 'hongbaosYouSentExpired1');
    return bubble([fate], leadTo(on.gotoPacketDetail, packet.id));
  },
  [Notice.WorldPersonalTaskInfo]: ({ personal_task: task, user }, { on }) =>
    task &&
    user &&
    bubble(
      [translate('publishedByMe'), yuan(diamondsAsYuan(task.reward)), translate('worldMission')],
      leadTo(on.gotoHomeDetail, user.id),
    ),
  [Notice.WorldQuestionEnd]: ({ user, questionnaire_id }, { on }) =>
    user && bubble([translate('worldQuestionEnd')], leadTo(on.goWorldQuestionDetail, questionnaire_id)),
} satisfies Lines;
