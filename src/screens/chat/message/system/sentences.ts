import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { noticeText } from '../../../../services/chat/display/notices';
import { type Line, type Lines, lineOf, type Reading } from '../../../../services/chat/display/notices/line';
import { sentences } from '../../../../services/chat/display/notices/sentences';
import { worldLines } from './worldLines';

const lines: Lines = {
  ...sentences,
  ...worldLines,
  [Notice.PrivateSystemSendGift]: 'privateSystemSendGiftText',
};

/**
 * Returns the sentence of a system message. Types without one of their own use the text of the conversation
 * list.
 */
export function sentenceOf(reading: Reading): Line | undefined {
  const { notice, owner, peer } = reading;
  if (notice.type in lines) return lineOf(lines, reading);
  const text = noticeText(notice, { owner, user: peer });
  return text ? { pieces: [text] } : undefined;
}
