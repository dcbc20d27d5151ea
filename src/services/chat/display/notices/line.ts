import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { SystemContent } from '../../../../models/chat/content';
import type { Payload } from '../../../../models/payload';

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

/** Where a sentence can lead. A conversation offers some of it, a list nothing. */
export interface Ways {
  openTaskOptions?(task: unknown): void;
  gotoHomeDetail?(userId: string): void;
  gotoPacketDetail?(packetId: string | number): void;
  gotoClubDetail?(clubId: string | number): void;
  gotoPartyDetail?(partyId: string | number): void;
  gotoRankListTab?(tab: number): void;
  goWorldQuestionDetail?(id: string | number): void;
  gotoCompetitionDetail?(): void;
  gotoCompetitionSubmitDetail?(id: string | number): void;
}

export interface Reading {
  notice: SystemContent;
  /** Who reads it. */
  owner: string;
  on: Ways;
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
  { on }: Pick<Reading, 'on'>,
  tone: Piece['tone'] = 'strong',
): Piece => ({
  text: user?.nickname ?? '',
  tone,
  press: leadTo(on.gotoHomeDetail, user?.id),
});

/** The sentence of a notice, if its kind has one and the record is whole. */
export function lineOf(lines: Lines, reading: Reading): Line | undefined {
  const { type, data } = reading.notice;
  const say = lines[type];
  return typeof say === 'string' ? { pieces: [translate(say)] } : say?.(data ?? {}, reading);
}

/** The same sentence for a list, where no name has to stand out: Chinese then needs no blanks between the pieces. */
export const plain = ({ pieces }: Line): string =>
  flowing(inChinese() ? pieces.filter((piece) => piece !== ' ') : pieces)
    .map(({ text }) => text)
    .join('');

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
