import { createStores } from '../../../core/registry';
import { format } from '../../../i18n/format';
import { isolated } from '../../../i18n/isolated';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { Chat } from '../../../models/chat/Chat';
import type { ChatContents } from '../../../models/chat/content';
import { ChatContentType } from '../../../models/chat/enums';
import { formatMsgName } from '../../../utils/emoji/emoticons';
import { oneLine } from '../../../utils/text/text';
import { PacketUtil } from '../../wallet/PacketUtil';
import { noticeText, worldNoticeText } from './notices';
import type { TextContext } from './notices/noticeTexts';

interface Seen extends TextContext {
  /** True if the member who reads the message has written it. */
  isOwn: boolean;
}

/** The one-line text for each kind of message; `undefined` for kinds that don't occur in a conversation. */
type Lines = {
  [Kind in ChatContentType]: ((content: ChatContents[Kind], seen: Seen) => string | undefined) | undefined;
};

const nameOf = ({ user }: Seen) => isolated(user?.nickname ?? '');

const recalled = (seen: Seen) =>
  seen.isOwn ? translate('you') + translate('recallHint') : `"${nameOf(seen)}" ${translate('recallHint')}`;

const inPrivate: Lines = {
  [ChatContentType.Text]: ({ text = '' }) => formatMsgName(text),
  [ChatContentType.Image]: ({ personalTaskSubmit, fileId }) => {
    if (personalTaskSubmit) return translate('photoTaskMsgType');
    return translate(fileId ? 'gifMegType' : 'photoMegType');
  },
  [ChatContentType.Audio]: () => translate('voiceMsgType'),
  [ChatContentType.Video]: ({ personalTaskSubmit }) =>
    translate(personalTaskSubmit ? 'videoTaskMsgType' : 'videoMsgType'),
  [ChatContentType.Gift]: (_, { isOwn }) => translate(isOwn ? 'sendGiftMsgType' : 'recieveGiftMsgType'),
  [ChatContentType.Packet]: (_, { isOwn }) => translate(isOwn ? 'rewardPacketSend' : 'rewardPacketOtherSend'),
  [ChatContentType.System]: noticeText,
  [ChatContentType.Recall]: (_, seen) => recalled(seen),
  [ChatContentType.VideoCallClose]: () => translate('videoCallLastChat'),
};

const said = (seen: Seen, what: TextKey) => nameOf(seen) + translate(what);

const inClub: Lines = {
  [ChatContentType.Text]: ({ text = '' }, seen) => `${nameOf(seen)}:${formatMsgName(text).trim()}`,
  [ChatContentType.Image]: ({ clubTaskSubmit, fileId }, seen) => {
    if (clubTaskSubmit) return said(seen, 'chatSendMissionPhoto');
    return said(seen, fileId ? 'chatSendEmoj' : 'chatSendPhoto');
  },
  [ChatContentType.Audio]: (_, seen) => said(seen, 'chatSendVoice'),
  [ChatContentType.Video]: ({ clubTaskSubmit }, seen) =>
    said(seen, clubTaskSubmit ? 'chatSendMissionVideo' : 'chatSendVideo'),
  [ChatContentType.Packet]: (content, { user }) => PacketUtil.getClubLastPacketChatText({ content }, user),
  [ChatContentType.System]: noticeText,
  [ChatContentType.Recall]: (_, seen) => recalled(seen),
  [ChatContentType.Gift]: undefined,
  [ChatContentType.VideoCallClose]: undefined,
};

const inWorld: Lines = {
  [ChatContentType.Text]: ({ text = '' }) => text.trim(),
  [ChatContentType.Audio]: () => translate('worldChatSendVoice'),
  [ChatContentType.Packet]: ({ totalMoney }) =>
    format(translate('chatContentTypePacket'), { totalMoney: totalMoney ?? '' }),
  [ChatContentType.System]: worldNoticeText,
  [ChatContentType.Image]: undefined,
  [ChatContentType.Video]: undefined,
  [ChatContentType.Gift]: undefined,
  [ChatContentType.VideoCallClose]: undefined,
  [ChatContentType.Recall]: undefined,
};

function lineOf(lines: Lines, chat: Chat, user?: TextContext['user']): string | undefined {
  const line = lines[chat.contentType] as ((content: object, seen: Seen) => string | undefined) | undefined;
  const { owner, sender } = chat;
  return line?.(chat.content ?? {}, { owner, user, isOwn: owner === sender });
}

type Last = Chat | null | undefined;

/** The last message of a private chat or a party, for the row that opens it. */
export const lastChatPrivate = (chat: Last, peer?: TextContext['user']): string =>
  chat ? oneLine(lineOf(inPrivate, chat, peer)) : translate('blankMsgType1');

/** The last message of a club's chat, with the name of its sender. */
export const lastChatClub = (chat: Last): string =>
  chat ? oneLine(lineOf(inClub, chat, createStores().userStore.syncGetUser(chat.sender))) : '';

/** The last message of the world channel, without its sender: the ticker adds the name. */
export const lastChatWorld = (chat: Last): string =>
  chat ? oneLine(lineOf(inWorld, chat) ?? translate('sentANews')) : '';
