import { observer } from 'mobx-react-lite';
import { useUser } from '../../../components/user/useUser';
import { translate } from '../../../i18n/translate';
import { ChatContentType } from '../../../models/chat/enums';
import { type ItemProps, messageItem } from '../message/item';
import { Notice } from '../message/Notice';

/** What is left of a message that was taken back. */
const RecallNotice = observer(({ chatMsg, position }: ItemProps<ChatContentType.Recall>) => {
  const sender = useUser({ id: chatMsg.sender });
  const other = sender ? `"${sender.nickname}" ` : '';
  const who = position === 'right' ? translate('you') : other;
  return <Notice>{(who + translate('recallHint')).trim()}</Notice>;
});

export default messageItem(ChatContentType.Recall, RecallNotice);
