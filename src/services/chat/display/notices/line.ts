import { isolated } from '../../../../i18n/isolated';
import type { TextKey } from '../../../../i18n/keys';
import { inChinese, translate } from '../../../../i18n/translate';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { SystemContent } from '../../../../models/chat/content';
import type { Payload } from '../../../../models/payload';

/** The text of a notice, and what it links to. `SystemLine` renders it. */
export interface Line {
  look?: Look;
  pieces: (Piece | string | number | undefined)[];
  /** Called for a press on the line, except on pieces with a `press` of their own. */
  press?: Press;
}

export type Look = 'plain' | 'game' | 'ribbon' | 'pill' | 'worldRibbon' | 'bubble';

interface Piece {
  text: string;
  /** How the piece is emphasised. What `strong` looks like depends on the `look` of the line. */
  tone?: 'strong' | 'gold' | 'title';
  press?: Press;
}

type Press = (() => void) | undefined;

/** Callbacks for the links in a notice. A conversation passes some of them, a list none. */
export interface LinkHandlers {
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

export interface LineContext {
  notice: SystemContent;
  /** The id of the member who reads the notice. */
  owner: string;
  on: LinkHandlers;
  /** The other member of a private chat, once that member is loaded. */
  peer?: { nickname?: string };
}

/** Builds the sentence of a notice; `undefined` when the notice lacks data that the sentence needs. */
type LineBuilder = (data: Payload, context: LineContext) => Line | undefined;

export type Lines = { [Kind in ChatSystemMsgType]?: TextKey | LineBuilder };

// ── Building and reading lines ────────────────────────────────────────────────────────────────────────────────

export const strong = (text: string | number | undefined, press?: Press): Piece => ({
  text: String(text ?? ''),
  tone: 'strong',
  press,
});

/** The `press` of a link: `undefined` without a target, or if the screen passes no callback for it. */
export const leadTo = <Aim>(go: ((aim: Aim) => void) | undefined, aim: Aim | undefined | null): Press =>
  go && aim ? () => go(aim) : undefined;

/** A member's name, which links to the member's page. */
export const memberLink = (
  user: Payload | undefined,
  { on }: Pick<LineContext, 'on'>,
  tone: Piece['tone'] = 'strong',
): Piece => ({
  text: user?.nickname ?? '',
  tone,
  press: leadTo(on.gotoHomeDetail, user?.id),
});

/** The sentence of a notice; `undefined` for kinds without one, and when the notice lacks data. */
export function lineOf(lines: Lines, context: LineContext): Line | undefined {
  const { type, data } = context.notice;
  const build = lines[type];
  return typeof build === 'string' ? { pieces: [translate(build)] } : build?.(data ?? {}, context);
}

/**
 * The text of a notice for a list. In Chinese, it lacks the spaces around names: they only set off emphasised
 * names, and a list emphasises none.
 */
export const lineText = ({ pieces }: Line): string =>
  flowing(inChinese() ? pieces.filter((piece) => piece !== ' ') : pieces)
    .map(({ text }) => text)
    .join('');

/** Removes double spaces where two pieces meet: some texts begin or end with one. */
export function flowing(pieces: Line['pieces']): Piece[] {
  let before = ' ';
  return pieces.flatMap((given) => {
    const piece = typeof given === 'object' ? given : { text: String(given ?? '') };
    const text = before.endsWith(' ') ? piece.text.replace(/^ +/, '') : piece.text;
    if (!text) return [];
    before = text;
    return { ...piece, text: isolated(text) };
  });
}
