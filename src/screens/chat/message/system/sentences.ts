import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { noticeText } from '../../../../services/chat/display/notices';
import {
  type Line,
  type LineContext,
  type Lines,
  lineOf,
} from '../../../../services/chat/display/notices/line';
import { sentences } from '../../../../services/chat/display/notices/sentences';
import { worldLines } from './worldLines';

const lines: Lines = {
  ...sentences,
  ...worldLines,
  [Notice.PrivateSystemSendGift]: 'privateSystemSendGiftText',
};

/**
 * Returns the sentence of a system message. Types without a sentence of their own use the text that the list
 * of conversations shows.
 */
export function sentenceOf(context: LineContext): Line | undefined {
  const { notice, owner, peer } = context;
  if (notice.type in lines) return lineOf(lines, context);
  const text = noticeText(notice, { owner, user: peer });
  return text ? { pieces: [text] } : undefined;
}
