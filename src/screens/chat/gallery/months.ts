import { FileType } from '../../../core/enums';
import type { Chat, ChatOf } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import { twoDigits } from '../../../utils/time/clock';

export type Medium = ChatOf<ChatContentType.Image> | ChatOf<ChatContentType.Video>;

/** One line of the album: the name of a month, or up to four of its pictures and videos. */
export type AlbumRow = { id: string; month: string } | { id: string; media: Medium[] };

const perRow = 4;

/** The album leaves out stickers and animations, and videos without a file, which can't be played. */
function isShown(chat: Chat): chat is Medium {
  if (chat.contentType === ChatContentType.Video)
    return Boolean(chat.content.videoPath || chat.content.videoUrl);
  if (chat.contentType !== ChatContentType.Image) return false;
  return chat.content.fileType !== FileType.Gif && !chat.content.fileId;
}

export const mediaOf = (newestFirst: Chat[]): Medium[] => newestFirst.filter(isShown).reverse();

const monthOf = (ms: number) => {
  const date = new Date(ms);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}`;
};

/** Arranges media, oldest first, in rows by month. Only the last row of a month may have fewer than four. */
export function rowsOf(media: Medium[], now: number, thisMonth: string): AlbumRow[] {
  const rows: AlbumRow[] = [];
  let month: string | undefined;
  for (const medium of media) {
    const own = monthOf(medium.createTime);
    const last = rows.at(-1);
    if (own !== month) {
      month = own;
      rows.push(
        { id: own, month: own === monthOf(now) ? thisMonth : own },
        { id: medium.id, media: [medium] },
      );
    } else if (last && 'media' in last && last.media.length < perRow) last.media.push(medium);
    else rows.push({ id: medium.id, media: [medium] });
  }
  return rows;
}
