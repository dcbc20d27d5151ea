import { isYes } from '../../../../core/enums';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import type { Payload } from '../../../../models/payload';
import { filled, line, type Texts } from './noticeTexts';

function orderReminder({ is_cancel, is_tail, money }: Payload): string {
  if (isYes(is_cancel)) return translate('lifestyleCancel');
  if (is_tail == null) return '';
  return filled(isYes(is_tail) ? 'lifestyleRemainFinish' : 'lifestyleRemainRemind', { money });
}

export const privateNotices = {
  [Notice.PrivateNotFriend]: 'theOtherIsNotYourFriend',
  [Notice.PrivateBan]: 'theAccountHasBeenBanned',

  [Notice.PrivateReceiveRewardPacket]: 'rewardPacketReceive',
  [Notice.PrivateOtherReceiveRewardPacket]: 'rewardPacketOtherReceive',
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
} satisfies Texts;
