import { useState } from 'react';
import { FileType, Flag, ReadStatus, TranslateStatus } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { VideoCallCloseType } from '../../../models/call/enums';
import type { Chat } from '../../../models/chat/Chat';
import {
  ChatGiftStatus,
  ChatStatus,
  ChatType,
  ChatContentType as Kind,
  PacketChatStatus,
  PackType,
} from '../../../models/chat/enums';
import { ClubTaskStatus } from '../../../models/club/enums';
import { VoiceChain } from '../../chat/list/VoiceChain';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { MessageContent } from '../../chat/message/MessageContent';
import { people } from './samples';

const on: ChatCallbacks = { resendMsg() {} };

const picture = { width: 600, height: 400, thumbnailUrl: people[0].avatar, fileType: FileType.Image };
const film = { ...picture, posterUrl: people[1].avatar, videoUrl: 'film', duration: 75_000 };
const praise_users = [
  { userId: '10003', num: 3 },
  { userId: '10004', num: 1 },
];
const clubTask = { submit_id: 1, status: ClubTaskStatus.NoComment, praise_diamonds: 30, praise_users };
const adventure_game = {
  id: 1,
  content_type: 2,
  adventure_type: 1,
  content: 'Sing where everybody can hear you.',
};
const proof = { submitId: 1, context: 'Show me the view from your window', reward: 50 };
const gift = { image: people[2].avatar, name: '玫瑰', name_en: 'Rose', number: 3, totalTicket: 12 };
const packet = {
  packId: 1,
  remark: 'For everybody who is still awake',
  money: 88,
  placing: 3,
  totalMoney: 200,
};

const words = { text: 'See you at nine, on the roof', translateText: '九点屋顶见' };

/**
 * The content of sample messages. Each is shown as a received and as an own message. The third value is the
 * chat: another member's id, or "world".
 */
const samples: [Kind, object, target?: string][] = [
  [Kind.Text, { text: '[:gifcool:]' }],
  ...['10002', 'world'].flatMap((target) =>
    [TranslateStatus.Loading, TranslateStatus.Success, TranslateStatus.Fail].map(
      (translateStatus): [Kind, object, string] => [Kind.Text, { ...words, translateStatus }, target],
    ),
  ),
  [Kind.Audio, { duration: 12, readStatus: ReadStatus.UnRead }],
  [Kind.Image, picture],
  [Kind.Image, { ...picture, width: 300, height: 300, fileId: 'sticker' }],
  [Kind.Video, film],
  [Kind.Image, { ...picture, clubTaskSubmit: clubTask }],
  [Kind.Video, { ...film, clubTaskSubmit: { ...clubTask, status: ClubTaskStatus.Bad } }],
  [Kind.Video, { ...film, clubAdventureGameSubmit: { ...clubTask, pid: '10003', adventure_game } }],
  ...[
    [Flag.no, Flag.no],
    [Flag.yes, Flag.no],
    [Flag.no, Flag.yes],
  ].map(([isLike, isReject]): [Kind, object] => [
    Kind.Image,
    { ...picture, personalTaskSubmit: { ...proof, isLike, isReject } },
  ]),
  ...[ChatGiftStatus.Wrapped, ChatGiftStatus.Unwrapped, ChatGiftStatus.Expired].map(
    (status): [Kind, object] => [Kind.Gift, { ...gift, status, boxType: status }],
  ),
  ...Object.values(PackType)
    .filter((type) => typeof type === 'number')
    .map((type): [Kind, object] => [
      Kind.Packet,
      { ...packet, type, extraInfo: { adventure_type: 1 }, status: PacketChatStatus.UnReceive },
    ]),
  ...[1, 2, 3, 4, 5, 6].map((status): [Kind, object] => [
    Kind.Packet,
    { ...packet, type: PackType.Reward, status },
  ]),
  ...Object.values(VideoCallCloseType)
    .filter((type) => typeof type === 'number')
    .map((type): [Kind, object] => [Kind.VideoCallClose, { type, duration: 65_000, isTip: Flag.yes }]),
];

const messages = (self: string): Chat[] =>
  samples.flatMap(([contentType, content, target = '10002'], at) =>
    [self, '10002'].map(
      (sender) =>
        ({
          id: `${at} ${sender}`,
          owner: self,
          target,
          type: ChatType.Private,
          sender,
          createTime: 0,
          status: at % 3 ? ChatStatus.Success : ChatStatus.Fail,
          contentType,
          content,
        }) as unknown as Chat,
    ),
  );

/** Renders messages as in a chat, but without the chat's scrolling list. */
export function Conversation({ messages, on }: { messages: () => Chat[]; on: ChatCallbacks }) {
  const [chats] = useState(messages);
  const [voices] = useState(
    () =>
      new VoiceChain(
        () => chats,
        () => {},
      ),
  );
  return chats.map((chat) => <MessageContent key={chat.id} chat={chat} on={on} voices={voices} />);
}

export const Messages = () => (
  <Conversation on={on} messages={() => messages(createStores().selfStore.userInfo?.id ?? '')} />
);
