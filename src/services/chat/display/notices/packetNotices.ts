import { inChinese, translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { PackReceiveFlag } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import { PacketUtil } from '../../../../utils/PacketUtil';
import { sameId } from '../../../../utils/sameId';
import { filled, line, nickname, type Reading, registerNotices } from './noticeTexts';

/** Who opened whose red packet in a club or at a party. */
function packetOpened(
  { packReceiveFlag, user, type, packet_remain_num }: Payload,
  { owner }: Reading,
): string {
  const packet = PacketUtil.getClubPacketTextByType3(type);
  const own = sameId(user?.id, owner) ? translate('youHaveOpenedYour') : undefined;
  switch (packReceiveFlag) {
    case PackReceiveFlag.OtherReceive: {
      const comma = inChinese() ? '，' : ', ';
      const allGone = packet_remain_num === 0 ? comma + translate('redPacketFinished') : '';
      return line(own ?? nickname(user) + translate('openedYour'), packet, allGone);
    }
    case PackReceiveFlag.ReceiveOther:
      return line(own ?? translate('youOpened1') + nickname(user) + translate('youOpened2'), packet);
    default:
      return '';
  }
}

/** Who plays along in whose truth-or-dare game. */
function gameJoined({ user, packReceiveFlag }: Payload, { owner }: Reading): string {
  if (!user) return '';
  const theirs = packReceiveFlag === PackReceiveFlag.OtherReceive ? 'joinYourGame1' : 'joinYourGame3';
  const who = sameId(user.id, owner)
    ? translate('joinYourGame2')
    : filled(theirs, { nickname: user.nickname });
  return line(who, translate('joinYourGame4'));
}

registerNotices({
  [Notice.ClubOtherReceivePacket]: packetOpened,
  [Notice.PartyOtherReceivePacket]: packetOpened,
  [Notice.OtherJoinAdventureGame]: gameJoined,
  [Notice.PacketRefunded]: ({ return_diamond }) =>
    `${translate('packetRefundedPart1')} ${return_diamond ?? ''} ${translate('packetRefundedPart2')}`,
});
