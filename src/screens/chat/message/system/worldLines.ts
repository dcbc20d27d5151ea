import { format } from '../../../../i18n/format';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackReceiveStatus, RankType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import {
  type Line,
  type Lines,
  leadTo,
  member,
  type Reading,
  strong,
} from '../../../../services/chat/display/notices/line';
import { diamondsAsYuan, yuan } from '../../../../services/wallet/amounts';

const tops: Record<number, TextKey | undefined> = {
  [RankType.Male]: 'comesToTop1OfMenRanking',
  [RankType.Female]: 'comesToTop1OfGirlsRanking',
};

/** "Who sent a packet of how much, where". The order of the parts differs between the languages. */
function packetSent({ sender, packet, club, party }: Payload, reading: Reading): Line | undefined {
  const place = club ?? party;
  if (!sender || !packet || !place) return;
  const { on } = reading;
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
      ? [member(sender, reading), ' ', ...where, ...packetOf]
      : [
          member(sender, reading),
          ' ',
          ...packetOf,
          ...where,
          translate(club ? 'sentHongbao2' : 'sentHongbao5'),
        ],
  };
}

function gamePosted({ sender, club, packet }: Payload, reading: Reading): Line {
  const amount = { total_money: packet?.total_money ?? '' };
  // The amount stands in one of these two texts, depending on the language.
  return {
    look: 'pill',
    pieces: [
      member(sender, reading),
      ' ',
      format(translate('worldPacketInfoGame1'), amount),
      ' ',
      strong(club?.name, leadTo(reading.on.gotoClubDetail, club?.id)),
      ' ',
      format(translate('worldPacketInfoGame2'), amount),
    ],
  };
}

function liked(
  { user, give_user: liked, like_num: num, submit_id }: Payload,
  reading: Reading,
): Line | undefined {
  if (!user) return;
  const { gotoHomeDetail, gotoCompetitionDetail, gotoCompetitionSubmitDetail } = reading.on;
  if (liked)
    return {
      look: 'pill',
      pieces: [
        member(liked, reading),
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

/** The sentence in the sender's bubble. A touch opens the details. */
const bubble = (pieces: Line['pieces'], press: Line['press']): Line => ({
  look: 'bubble',
  pieces: [...pieces, ' ', strong(translate('hongbaosYouSentExpired2'))],
  press,
});

const praised = (pieces: Line['pieces']): Line => ({ look: 'worldRibbon', pieces });

export const worldLines = {
  [Notice.WorldMemberRank]: ({ user, type }, reading) =>
    user && praised([member(user, reading), ' ', translate(tops[type] ?? 'comesToTop1OfPowerRanking')]),
  [Notice.CompetitionWinnerChange]: ({ user }, reading) =>
    user && praised([member(user, reading), ' ', translate('competitionWinnerChange')]),
  [Notice.CompetitionChampionBorn]: ({ user }, reading) =>
    user &&
    praised([
      translate('competitionChampionBorn1'),
      ' ',
      member(user, reading),
      ' ',
      translate('competitionChampionBorn2'),
    ]),

  [Notice.WorldPacketInfo]: packetSent,
  [Notice.WorldPartyPacketInfo]: packetSent,
  [Notice.LargeAmountAdventureGame]: gamePosted,
  [Notice.WorldLikeInfo]: liked,
  [Notice.WorldPersonalTaskPacketInfo]: ({ sender, packet }, reading) =>
    sender &&
    packet && {
      look: 'pill',
      pieces: [
        member(sender, reading),
        ' ',
        translate('sendMoney'),
        packet.total_money,
        translate('personalTaskPacketWorldMsg'),
        ' ',
        strong(translate('seeDetail'), leadTo(reading.on.gotoHomeDetail, sender.id)),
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
