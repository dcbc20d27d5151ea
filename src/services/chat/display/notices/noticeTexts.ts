import { format } from '../../../../i18n/format';
import { isolated } from '../../../../i18n/isolated';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { Payload } from '../../../../models/payload';

/** `owner` reads the notice; `user` is the member whom the conversation or the notice is about. */
export interface TextContext {
  owner: string;
  user?: { nickname?: string };
}

/** A text key, or a function that builds the text from the data of the notice, which may be empty. */
type NoticeText<Result = string> = TextKey | ((data: Payload, context: TextContext) => Result);

export type Texts<Result = string> = { [Kind in ChatSystemMsgType]?: NoticeText<Result> };

/** Matches a text that ends with a word, also inside the marks that `isolated` puts around a name. */
const endsWithWord = /[\p{L}\p{N}.!\]\u2069]$/u;
const beginsWithWord = /^(?!\p{Script=Han})[\p{L}\p{N}[(\u200E]/u;

/** Joins the pieces of a text, without missing ones. In English, a space separates two words. */
export const line = (...pieces: (string | number | undefined | null)[]): string =>
  pieces.reduce<string>((text, piece) => {
    const next = String(piece ?? '');
    const growTogether = !inChinese() && endsWithWord.test(text) && beginsWithWord.test(next);
    return text + (growTogether ? ' ' : '') + next;
  }, '');

export const nickname = (user: Payload | undefined): string => isolated(user?.nickname ?? '');

export const filled = (key: TextKey, values: Payload): string =>
  format(
    translate(key),
    Object.fromEntries(Object.entries(values).map(([name, value]) => [name, value ?? ''])),
  );

/** A text with a member's name and what that member did; empty when nobody is named. */
export const somebody =
  (who: 'user' | 'owner', ...deed: TextKey[]) =>
  (data: Payload): string =>
    data[who] ? line(nickname(data[who]), ...deed.map(translate)) : '';
