import type { Chat, ChatOf } from './Chat';
import { ChatContentType } from './enums';

/** "written": by a member. The id of such a message comes from the sender's phone, and can't be trusted. */
type Trait = 'written' | 'withFiles';

const traits: Record<ChatContentType, Trait[]> = {
  [ChatContentType.Text]: ['written'],
  [ChatContentType.Image]: ['written', 'withFiles'],
  [ChatContentType.Audio]: ['written', 'withFiles'],
  [ChatContentType.Video]: ['written', 'withFiles'],
  [ChatContentType.Gift]: [],
  [ChatContentType.Packet]: [],
  [ChatContentType.System]: [],
  [ChatContentType.VideoCallClose]: [],
  [ChatContentType.Recall]: [],
};

const having = (trait: Trait): ChatContentType[] =>
  Object.entries(traits).flatMap(([kind, its]) => (its.includes(trait) ? Number(kind) : []));

export type Media = ChatOf<ChatContentType.Image | ChatContentType.Video>;
export const isMedia = (chat: Chat): chat is Media =>
  chat.contentType === ChatContentType.Image || chat.contentType === ChatContentType.Video;

export const writtenKinds = having('written');
export const kindsWithFiles = having('withFiles');
