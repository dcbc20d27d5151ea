import { memo } from 'react';
import { Delayed } from '../../../components/Delayed';
import { Picture } from '../../../components/Picture';
import { Spinner } from '../../../components/Spinner';
import { Tap } from '../../../components/Tap';
import { translate } from '../../../i18n/translate';
import { ChatStatus } from '../../../models/chat/enums';

interface Props {
  statusType: ChatStatus | undefined;
  resendMsg?: () => void;
  /** The colour of the spinner, which must stand out from the page. */
  loadingColor: 'black' | 'white';
  /** Delays the spinner, for kinds of messages that mostly arrive before it would be noticed. */
  isFast?: boolean;
}

/**
 * The status beside the member's own message: a spinner while it is being sent, a resend button when that
 * failed.
 */
export const ChatSendStatus = memo(
  ({ statusType, resendMsg, loadingColor, isFast }: Props) => {
    if (statusType === ChatStatus.Fail)
      return (
        <Tap label={translate('resendMessage')} onPress={resendMsg}>
          <Picture name="warning_chat" size={24} />
        </Tap>
      );
    if (statusType === ChatStatus.Loading || statusType === ChatStatus.recalling)
      return (
        <Delayed by={isFast ? 1000 : 0}>
          <Spinner picture={`loading_${loadingColor}_chat`} size={18} />
        </Delayed>
      );
    return null;
  },
  (old, next) => old.statusType === next.statusType,
);
