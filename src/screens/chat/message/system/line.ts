import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import type { Chat } from '../../../../models/chat/Chat';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { ChatContentType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import type { ChatCallbacks } from '../ChatCallbacks';

/** Most notices are one sentence. Here stands what it says and where it leads; `SystemLine` draws it. */
export interface Line {
  look?: Look;
  pieces: (Piece | string | number | undefined)[];
  /** What a touch does anywhere beside the pieces that have their own. */
  press?: Press;
}

export type Look = 'plain' | 'game' | 'ribbon' | 'pill' | 'worldRibbon' | 'bubble';

export interface Piece {
  text: string;
  /** Strong is what stands out in the look of the line. */
  tone?: 'strong' | 'gold' | 'title';
  press?: Press;
}

type Press = (() => void) | undefined;

export interface Reading {
  chatMsg: Extract<Chat, { contentType: ChatContentType.System }>;
  on: ChatCallbacks;
  /** The other one of a private chat, as soon as that member is known. */
  peer?: { nickname?: string };
}

/** Nothing when the record lacks what the sentence needs. */
type Say = (data: Payload, reading: Reading) => Line | undefined;

export type Lines = { [Kind in ChatSystemMsgType]?: TextKey | Say };

// ── For the sentences themselves ──────────────────────────────────────────────────────────────────────────────

export const strong = (text: string | number | undefined, press?: Press): Piece => ({
  text: String(text ?? ''),
  tone: 'strong',
  press,
});

/** Nothing to touch without an aim, or where the screen offers no way there. */
export const leadTo = <Aim>(go: ((aim: Aim) => void) | undefined, aim: Aim | undefined | null): Press =>
  go && aim ? () => go(aim) : undefined;

/** A name that leads to its member. */
export const member = (
  user: Payload | undefined,
  { on }: Reading,
  tone: Piece['tone'] = 'strong',
): Piece => ({
  text: user?.nickname ?? '',
  tone,
  press: leadTo(on.gotoHomeDetail, user?.id),
});

/** The sentence of a notice, if its kind has one and the record is whole. */
export function lineOf(lines: Lines, reading: Reading): Line | undefined {
  const { type, data } = reading.chatMsg.content;
  const say = lines[type];
  return typeof say === 'string' ? { pieces: [translate(say)] } : say?.(data ?? {}, reading);
}

/** The texts bring blanks of their own: where two pieces meet, one is enough. */
export function flowing(pieces: Line['pieces']): Piece[] {
  let before = ' ';
  return pieces.flatMap((given) => {
    const piece = typeof given === 'object' ? given : { text: String(given ?? '') };
    const text = before.endsWith(' ') ? piece.text.replace(/^ +/, '') : piece.text;
    if (!text) return [];
    before = text;
    return { ...piece, text };
  });
}
