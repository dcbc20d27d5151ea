/**
 * Reads what another member's phone has sent. Only known fields of the right type are taken: others could
 * name files on this phone, approve the sender's own answer to a task, or crash the screen.
 */
import { ReadStatus } from '../../../core/enums';
import { isOwnMedia } from '../../../core/media';
import type { AdventureGame, ClubTask, ClubTaskSubmit } from '../../club/ClubTask';
import { ClubTaskStatus } from '../../club/enums';
import type { Payload } from '../../payload';
import type { UserBase } from '../../user/UserBase';
import type { AudioContent, GiftContent, ImageContent, TextContent, VideoContent } from '../content';
import { ChatGiftStatus } from '../enums';
import { imageUtil } from '../imageUtil';
import { longestText } from '../written';

const isRecord = (value: unknown): value is Payload => typeof value === 'object' && value !== null;

/** Shortens a text: with one of megabytes, the conversation would not open. */
const text = (value: unknown) => (typeof value === 'string' ? value.slice(0, longestText) : undefined);

const number = (value: unknown) =>
  value != null && Number.isFinite(Number(value)) ? Number(value) : undefined;

/** Accepts only URLs of the service's own hosts: another host would learn who reads the message and when. */
const address = (value: unknown) => (typeof value === 'string' && isOwnMedia(value) ? value : undefined);

const idOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

/**
 * Matches the ids of gifts, reminders and notices, which anybody can guess. If a member's message came with
 * such an id, the real gift or notice could not be stored.
 */
const builtId = /_new_gift_|^(event|packetgift|oldgift|lifestyle|wolrdEvent)_/;
/**
 * Ids may only have ASCII characters: SQLite changes some others, and the message could never be found again.
 */
const plainId = /^[ -~]{0,100}$/;

export function messageId(value: unknown): string | undefined {
  const id = idOf(value);
  if (id && (!plainId.test(id) || builtId.test(id))) throw new Error('no message has the id that came');
  return id;
}

/**
 * Returns the id of a message's sender. Throws if that isn't a member: only the service may send messages as
 * "system".
 */
export function memberId(value: unknown): string {
  const id = idOf(value);
  if (!id || !/^\d+$/.test(id)) throw new Error('no member has the id that came');
  return id;
}

/**
 * The name and picture that the sender's phone has sent with a message. `undefined` if they are those of
 * another member.
 */
export const senderProfile = (sent: unknown, sender: string): UserBase | undefined =>
  isRecord(sent) && idOf(sent.id) === sender
    ? {
        id: sender,
        avatar: address(sent.avatar) ?? '',
        nickname: text(sent.nickname) ?? '',
        vip: number(sent.vip) ?? 0,
      }
    : undefined;

/** The most members that one message can mention. */
const mostIds = 1000;

const ids = (value: unknown) =>
  Array.isArray(value)
    ? value
        .slice(0, mostIds)
        .map(idOf)
        .filter((id) => id !== undefined)
    : undefined;

/** For an emoticon, `realText` has its code, and `text` only its name, for apps that don't know it. */
export const textContent = (sent: Payload): TextContent => ({ text: text(sent.realText) || text(sent.text) });

export const mentionedIn = (sent: unknown): Pick<TextContent, 'atUserIdList'> => ({
  atUserIdList: ids(sent),
});

export const imageContent = (sent: Payload): ImageContent => ({
  originUrl: address(sent.originUrl),
  thumbnailUrl: address(sent.thumbnailUrl),
  width: imageUtil.fixWidith(sent.width),
  height: imageUtil.fixHeight(sent.height),
  fileType: number(sent.fileType),
  fileId: idOf(sent.fileId),
});

export const audioContent = (sent: Payload): AudioContent => ({
  url: address(sent.url),
  duration: number(sent.duration),
  readStatus: ReadStatus.UnRead,
});

export const videoContent = (sent: Payload): VideoContent => ({
  videoUrl: address(sent.videoUrl),
  posterUrl: address(sent.posterUrl),
  width: imageUtil.fixWidith(sent.width),
  height: imageUtil.fixHeight(sent.height),
  duration: number(sent.duration),
});

/** A gift that an earlier version of the app has sent as a message. It is already open and has no record. */
export const oldGiftContent = (sent: Payload): GiftContent => ({
  image: address(sent.img),
  number: number(sent.num),
  status: ChatGiftStatus.Unwrapped,
});

const task = (sent: Payload): ClubTask => ({
  id: idOf(sent.id) ?? '',
  content: text(sent.content),
  content_type: number(sent.content_type)!,
});

const adventureGame = (sent: Payload): AdventureGame => ({
  ...task(sent),
  adventure_type: number(sent.adventure_type)!,
  expiry_time: number(sent.expiry_time),
});

/** An answer to a club's task. Nobody has reviewed or liked it yet, whatever its sender says. */
export const submission = (sent: unknown): ClubTaskSubmit | undefined =>
  isRecord(sent)
    ? {
        task: isRecord(sent.task) ? task(sent.task) : undefined,
        adventure_game: isRecord(sent.adventure_game) ? adventureGame(sent.adventure_game) : undefined,
        pid: idOf(sent.pid),
        status: ClubTaskStatus.NoComment,
        file_id: idOf(sent.file_id),
        submit_id: idOf(sent.submit_id),
      }
    : undefined;
