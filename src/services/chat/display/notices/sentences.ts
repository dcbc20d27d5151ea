import { thousands } from '../../../../i18n/thousands';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { oneLine } from '../../../../utils/text/text';
import { diamondsAsYuan, yuan } from '../../../wallet/amounts';
import { clubLines } from './clubLines';
import { type Lines, strong } from './line';

/** The texts of notices in their conversation, and without the links also in the lists of conversations. */
export const sentences = {
  [Notice.PrivateRewardTask]: ({ taskApprove: task }, { peer }) =>
    task && {
      pieces: [
        peer?.nickname,
        translate('p2pMsgRewardSystemText1'),
        yuan(diamondsAsYuan(task.reward)),
        translate('p2pMsgRewardSystemText2'),
        ' ',
        strong(oneLine(task.task_context)),
      ],
    },
  [Notice.PrivateRewardPacketExpire]: ({ return_diamond: diamonds }) =>
    Number(diamonds)
      ? {
          pieces: [
            translate('rewardPacketOvertimePart1'),
            strong(` ${thousands(diamonds)} `),
            translate('rewardPacketOvertimePart2'),
          ],
        }
      : { pieces: [translate('rewardPacketOvertime')] },

  ...clubLines,
} satisfies Lines;
