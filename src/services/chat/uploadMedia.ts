import { ApiFailure } from '../../api/ApiFailure';
import { type ClubTaskUpload, clubTaskApi } from '../../api/clubTaskApi';
import { uploadApi } from '../../api/uploadApi';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { ChatContentType } from '../../models/chat/enums';
import { localPaths } from '../../models/chat/files';
import { AdvTaskSubmitStatus, ClubEvent } from '../../models/club/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { fileCache } from '../file/fileCache';
import { upload } from '../file/upload';
import { isMe } from '../user/isMe';
import { updateContent } from './updateContent';

type Image = ChatOf<ChatContentType.Image>;
type Video = ChatOf<ChatContentType.Video>;

const bind = (url: string | undefined, path: string | null | undefined) => {
  if (url && path) fileCache.pureBind(url, path, FileCacheType.User);
};

/** The message as it is stored now; `undefined` if it was deleted or its sender has signed out. */
export const currentMessage = async ({ id, owner, sender }: Chat): Promise<Chat | undefined> =>
  isMe(sender) ? chatDao.queryById(id, owner) : undefined;

// ── Answers to a club's tasks ─────────────────────────────────────────────────────────────────────────────────

const refusals: Record<string, ClubEvent | undefined> = {
  'Club Banned': ClubEvent.Banned,
  'Club Freezed': ClubEvent.Freeze,
  'Task Is Over': ClubEvent.TaskOver,
};

/** Runs `call`, which hands in an answer to a club's task. If it is refused, the club's screen says why. */
async function callForClub<Answer>(chat: Chat, call: () => Promise<Answer>): Promise<Answer> {
  if (!(await currentMessage(chat))) throw new Error('The answer was taken back');
  try {
    return await call();
  } catch (error) {
    const event = error instanceof ApiFailure ? refusals[error.message] : undefined;
    if (event !== undefined) eventConfig.emitClubEvent(chat.target, event);
    throw error;
  }
}

type Media = Pick<ClubTaskUpload, 'url' | 'thumbnail' | 'duration'>;

/** Hands in the answer to a club's task, for the owner to judge. The service also sends it to the club. */
async function answerTask<Message extends Image | Video>(store: ChatStore, chat: Message, media: Media) {
  const { clubTaskSubmit } = chat.content;
  if (!clubTaskSubmit?.task || (clubTaskSubmit.file_id && clubTaskSubmit.submit_id)) return chat;
  const answer = {
    ...media,
    task_id: clubTaskSubmit.task.id,
    message_no: chat.id,
    content: { ...chat, content: { ...chat.content, ...localPaths } } as Chat,
  };
  const call = () => clubTaskApi.notifyClubTaskUpload(answer);
  const { file_id, submit_id } = await callForClub(chat, call);
  return updateContent(store, chat, ({ clubTaskSubmit: now }) => ({
    clubTaskSubmit: { ...now, file_id, submit_id },
  }));
}

/** Hands in the video that answers a truth-or-dare card. */
async function answerAdventure(store: ChatStore, chat: Video): Promise<Video> {
  const { clubAdventureGameSubmit: answer, posterUrl } = chat.content;
  if (!answer?.adventure_game || answer.noticeServer) return chat;
  const { fileId, adventure_game: game } = answer;
  const call = () => uploadApi.uploadClubAdventureGameFile(fileId!, game.id, posterUrl!);
  const { submit_id } = await callForClub(chat, call);
  createStores().clubChatStore.updateClubAdvGameStatus(
    chat.target,
    chat.sender,
    AdvTaskSubmitStatus.Submitted,
  );
  return updateContent(store, chat, ({ clubAdventureGameSubmit: now }) => ({
    clubAdventureGameSubmit: { ...now, noticeServer: true, submit_id },
  }));
}

// ── Files ─────────────────────────────────────────────────────────────────────────────────────────────────────

async function uploadAudio(store: ChatStore, chat: ChatOf<ChatContentType.Audio>): Promise<Chat> {
  const { url: known, path } = chat.content;
  if (known) return chat;
  const { url } = await upload.uploadUcloud({ path: fileCache.wrapPath(path!), type: FileType.Audio });
  bind(url, path);
  return updateContent(store, chat, () => ({ url }));
}

async function uploadImage(store: ChatStore, chat: Image): Promise<Chat> {
  const { originUrl, originPath, fileType } = chat.content;
  let sent = chat;
  if (!originUrl) {
    const path = fileCache.wrapPath(originPath!);
    const { url } = await upload.uploadUcloud({ path, type: FileType.Image });
    bind(url, originPath);
    // A GIF is its own thumbnail: a smaller one wouldn't move.
    const thumbnailUrl = fileType === FileType.Gif ? url : url + config.imgSize.thumbnail;
    sent = await updateContent(store, chat, () => ({ originUrl: url, thumbnailUrl }));
  }
  return answerTask(store, sent, { url: sent.content.originUrl! });
}

async function uploadVideo(store: ChatStore, chat: Video): Promise<Chat> {
  const { videoUrl, posterUrl, videoPath, posterPath, clubAdventureGameSubmit: answer } = chat.content;
  let sent = chat;
  if (!videoUrl || !posterUrl) {
    const file = await upload.uploadUcloud({
      path: fileCache.wrapPath(videoPath!),
      type: FileType.Video,
      posterPath: fileCache.wrapPath(posterPath!),
    });
    bind(file.url, videoPath);
    bind(file.posterUrl, posterPath);
    sent = await updateContent(store, chat, () => ({
      videoUrl: file.url,
      posterUrl: file.posterUrl,
      clubAdventureGameSubmit: answer && { ...answer, fileId: file.fileId },
    }));
  }
  const { videoUrl: url, posterUrl: thumbnail, duration } = sent.content;
  return answer ? answerAdventure(store, sent) : answerTask(store, sent, { url: url!, thumbnail, duration });
}

/**
 * Uploads the files that the service doesn't have yet, and resolves with the message and their URLs. Each
 * step is stored: a message that is sent again goes on where it stopped.
 */
export async function uploadMedia(store: ChatStore, chat: Chat): Promise<Chat> {
  switch (chat.contentType) {
    case ChatContentType.Audio:
      return uploadAudio(store, chat);
    case ChatContentType.Image:
      return uploadImage(store, chat);
    case ChatContentType.Video:
      return uploadVideo(store, chat);
    default:
      return chat;
  }
}
