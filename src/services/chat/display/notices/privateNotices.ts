import { isYes } from '../../../../core/enums';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import type { Payload } from '../../../../models/payload';
import { inYuan, yuan } from '../../../wallet/amounts';
import { filled, line, registerNotices } from './noticeTexts';

function orderReminder({ is_cancel, is_tail, money }: Payload): string {
  if (isYes(is_cancel)) return translate('lifestyleCancel');
  if (is_tail == null) return '';
  return filled(isYes(is_tail) ? 'lifestyleRemainFinish' : 'lifestyleRemainRemind', { money });
}

registerNotices({
  [Notice.PrivateNotFriend]: 'theOtherIsNotYourFriend',
  [Notice.PrivateBan]: 'theAccountHasBeenBanned',

  [Notice.PrivateRewardTask]: ({ taskApprove }, { user }) =>
    line(
      user?.nickname,
      translate('p2pMsgRewardSystemText1'),
      yuan(inYuan(taskApprove?.reward)),
      translate('p2pMsgRewardSystemText2'),
      taskApprove?.task_context,
    ),
  [Notice.PrivateReceiveRewardPacket]: 'rewardPacketReceive',
  [Notice.PrivateOtherReceiveRewardPacket]: 'rewardPacketOtherReceive',
  [Notice.PrivateRewardPacketExpire]: ({ return_diamond: diamonds }) =>
    Number(diamonds)
      ? `${translate('rewardPacketOvertimePart1')} ${diamonds} ${translate('rewardPacketOvertimePart2')}`
      : translate('rewardPacketOvertime'),
  [Notice.PrivateOtherRewardPacketExpire]: 'rewardPacketOtherOvertime',

  [Notice.PrivateOhterOpenGift]: 'newGiftHasOpened',
  [Notice.PrivateOtherGiftWillExpire]: 'newGiftWillExpire',
  [Notice.PrivateOtherGiftExpire]: 'newGiftHasExpired',
  [Notice.PrivateSystemSendGift]: 'giftBeFriend',

  [Notice.PrivateMatch]: 'thatOne',
  [Notice.PrivateReceiveMatchPacket]: 'receiveMatchPacket',
  [Notice.PrivateOtherReceiveMatchPacket]: 'otherReceiveMatchPacket',
  [Notice.PrivateMatchPacketExpire]: 'matchPacketExpire',

  [Notice.PrivateSendOrderParty]: 'hasReceiveYouOrderContent',
  [Notice.PrivateSendOrderTip]: ({ text }) => line(text),
  [Notice.PrivateLifestyleRemainOrder]: orderReminder,
});
