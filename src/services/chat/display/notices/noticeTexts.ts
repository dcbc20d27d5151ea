import { format } from '../../../../i18n/format';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { SystemContent } from '../../../../models/chat/content';
import type { Payload } from '../../../../models/payload';
import { clubLines } from './clubLines';
import { lineOf, plain } from './line';

/** Who reads a notice, and whom its conversation or the notice itself is about. */
export interface Reading {
  owner: string;
  user?: { nickname?: string };
}

/** A text, or what makes one of the notice's record. The record is empty when the notice came without. */
export type NoticeText<Result = string> = TextKey | ((data: Payload, reading: Reading) => Result);

type Texts<Result> = { [Kind in ChatSystemMsgType]?: NoticeText<Result> };

const inChats: Texts<string> = {};
const inWorld: Texts<string | undefined> = {};

/**
 * What notices of a kind say in the lists of conversations, where that isn't the club's sentence for it. A feature
 * registers the kinds that it brings.
 */
export const registerNotices = (texts: Texts<string>) => void Object.assign(inChats, texts);

/** The same for the ticker of the world channel, where some kinds say more. */
export const registerWorldNotices = (texts: Texts<string | undefined>) => void Object.assign(inWorld, texts);

const read = <Result>(text: NoticeText<Result> | undefined, data: Payload = {}, reading: Reading) =>
  typeof text === 'string' ? translate(text) : text?.(data, reading);

/** Some texts begin or end with a blank: one is enough where two of them meet. */
const tidy = (text: string | undefined) => text?.replace(/ {2,}/g, ' ').trim();

/** Empty for kinds that say nothing in a list. */
export function noticeText(notice: SystemContent | undefined, reading: Reading): string {
  if (!notice) return '';
  const own = inChats[notice.type];
  const line = own ? undefined : lineOf(clubLines, { notice, owner: reading.owner, on: {} });
  return tidy(line ? plain(line) : read(own, notice.data, reading)) ?? '';
}

export const worldNoticeText = (notice: SystemContent | undefined, reading: Reading): string | undefined =>
  tidy(notice && read(inWorld[notice.type], notice.data, reading));

// ── For the texts themselves ──────────────────────────────────────────────────────────────────────────────────

const endsWithWord = /[\p{L}\p{N}.!\]]$/u;
const beginsWithWord = /^(?!\p{Script=Han})[\p{L}\p{N}[(]/u;

/** Pieces that are missing leave no trace. In English a blank keeps the words of two pieces apart. */
export const line = (...pieces: (string | number | undefined | null)[]): string =>
  pieces.reduce<string>((text, piece) => {
    const next = String(piece ?? '');
    const growTogether = !inChinese() && endsWithWord.test(text) && beginsWithWord.test(next);
    return text + (growTogether ? ' ' : '') + next;
  }, '');

export const nickname = (user: Payload | undefined): string => user?.nickname ?? '';

export const filled = (key: TextKey, values: Payload): string =>
  format(
    translate(key),
    Object.fromEntries(Object.entries(values).map(([name, value]) => [name, value ?? ''])),
  );

/** Somebody's name, and what they did; nothing when nobody is named. */
export const somebody =
  (who: 'user' | 'owner', ...deed: TextKey[]) =>
  (data: Payload): string =>
    data[who] ? line(nickname(data[who]), ...deed.map(translate)) : '';
