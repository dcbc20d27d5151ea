import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { noticeText } from '../../../../services/chat/display/notices';
import { type Lines, type Reading, strong } from '../../../../services/chat/display/notices/line';
import { inYuan, yuan } from '../../../../services/wallet/amounts';
import { oneLine } from '../../../../utils/text/text';

/** These say in the conversation what they say in the list of conversations. */
const asInList = (_data: object, { notice, owner, peer }: Reading) => {
  const text = noticeText(notice, { owner, user: peer });
  return text ? { pieces: [text] } : undefined;
};

export const privateLines: Lines = {
  [Notice.PrivateNotFriend]: asInList,
  [Notice.PrivateBan]: asInList,

  [Notice.PrivateRewardTask]: ({ taskApprove: task }, { peer }) =>
    task && {
      pieces: [
        peer?.nickname,
        translate('p2pMsgRewardSystemText1'),
        yuan(inYuan(task.reward)),
        translate('p2pMsgRewardSystemText2'),
        ' ',
        strong(oneLine(task.task_context)),
      ],
    },
  [Notice.PrivateReceiveRewardPacket]: asInList,
  [Notice.PrivateOtherReceiveRewardPacket]: asInList,
  [Notice.PrivateRewardPacketExpire]: ({ return_diamond: diamonds }) =>
    Number(diamonds)
      ? {
          pieces: [
            translate('rewardPacketOvertimePart1'),
            strong(` ${diamonds} `),
            translate('rewardPacketOvertimePart2'),
          ],
        }
      : { pieces: [translate('rewardPacketOvertime')] },
  [Notice.PrivateOtherRewardPacketExpire]: asInList,

  [Notice.PrivateOhterOpenGift]: asInList,
  [Notice.PrivateOtherGiftWillExpire]: asInList,
  [Notice.PrivateOtherGiftExpire]: asInList,
  [Notice.PrivateSystemSendGift]: 'privateSystemSendGiftText',

  [Notice.PrivateReceiveMatchPacket]: asInList,
  [Notice.PrivateOtherReceiveMatchPacket]: asInList,
  [Notice.PrivateMatchPacketExpire]: asInList,

  [Notice.PartyAutoCreate]: asInList,
  [Notice.PartySelfJoin]: asInList,
  [Notice.PartyMemberJoin]: asInList,
  [Notice.PartyMemberSignUp]: asInList,
  [Notice.PartyMemberQuit]: asInList,
  [Notice.PartyKickOut]: asInList,
  [Notice.PartyStartNotify]: asInList,
  [Notice.PartyStart]: asInList,
  [Notice.PartyOver]: asInList,
  [Notice.PartyRelease]: asInList,
  [Notice.PartyAppointTimeModify]: asInList,
  [Notice.PartyPacketModify]: asInList,
  [Notice.PartyAddressModify]: asInList,
};
