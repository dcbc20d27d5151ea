import { translate } from '../../../../i18n/translate';
import type { SystemContent } from '../../../../models/chat/content';
import { clubNotices } from './clubNotices';
import { lineOf, lineText } from './line';
import type { TextContext, Texts } from './noticeTexts';
import { partyNotices } from './partyNotices';
import { privateNotices } from './privateNotices';
import { sentences } from './sentences';
import { worldNotices } from './worldNotices';

const inChats: Texts = { ...clubNotices, ...partyNotices, ...privateNotices };

function read<Result>(texts: Texts<Result>, { type, data = {} }: SystemContent, context: TextContext) {
  const text = texts[type];
  return typeof text === 'string' ? translate(text) : text?.(data, context);
}

/** Removes double spaces: some texts begin or end with one. */
const tidy = (text: string | undefined) => text?.replace(/ {2,}/g, ' ').trim();

/** The text of a notice in the lists of conversations; empty for notices that aren't shown there. */
export function noticeText(notice: SystemContent | undefined, context: TextContext): string {
  if (!notice) return '';
  const { owner, user: peer } = context;
  const line = inChats[notice.type] ? undefined : lineOf(sentences, { notice, owner, on: {}, peer });
  return tidy(line ? lineText(line) : read(inChats, notice, context)) ?? '';
}

/** Returns the text of a notice for the ticker of the world channel, where some notices say more. */
export const worldNoticeText = (
  notice: SystemContent | undefined,
  context: TextContext,
): string | undefined => tidy(notice && read(worldNotices, notice, context));
