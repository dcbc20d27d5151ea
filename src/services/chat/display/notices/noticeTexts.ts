import { format } from '../../../../i18n/format';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { Payload } from '../../../../models/payload';

/** Who reads a notice, and whom its conversation or the notice itself is about. */
export interface Reading {
  owner: string;
  user?: { nickname?: string };
}

/** A text, or what makes one of the notice's record. The record is empty when the notice came without. */
type NoticeText<Result = string> = TextKey | ((data: Payload, reading: Reading) => Result);

export type Texts<Result = string> = { [Kind in ChatSystemMsgType]?: NoticeText<Result> };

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
