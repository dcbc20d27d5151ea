import { translate } from '../../../i18n/translate';

/** "1 New Message", "3条新消息". */
export const newMessages = (count: number): string =>
  count + translate(count > 1 ? 'newMessage' : 'newMessageOne');
