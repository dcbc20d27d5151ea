import { observed } from '../../core/observed';
import type { Mention, Written } from '../../models/chat/written';
import type { UserBase } from '../../models/user/UserBase';
import { deleteLastCharacter } from '../../utils/emoji/emoji';

/**
 * The character after each mention. It looks like a blank, but marks the end of the name, which may contain
 * blanks itself.
 */
const mentionEnd = '\u2005';

type Mentioned = Pick<UserBase, 'id' | 'nickname'>;

/**
 * The text that a member is writing, with its mentions. It is kept apart from the text field, which is
 * unmounted while the member records speech.
 */
export class Draft {
  text = '';
  private mentions: Mention[] = [];
  /** The position of the typed "@" that opened the choice of a member; -1 when there is none. */
  private atPosition = -1;
  /**
   * Where to put the cursor after the code, not the keyboard, has changed the text. The text field
   * applies the position, and then clears it.
   */
  cursor: number | undefined = undefined;
  /** Texts that are being sent: `send` has handed them over and doesn't know the result yet. */
  private sending: Written[] = [];

  constructor() {
    observed(this, 'write', 'type', 'mention', 'bringBack', 'handOver', 'settle');
  }

  get isEmpty(): boolean {
    return this.text === '';
  }

  get written(): Written {
    return { text: this.text, mentions: this.mentions };
  }

  /** Everything that exists only in this draft: texts that are still being sent, and the current one. */
  get unsent(): Written {
    return [...this.sending, this.written].reduce(joined);
  }

  /** Puts an earlier text back, in front of what has been typed since. */
  bringBack(before: Written): void {
    const { text, mentions } = joined(before, this.written);
    this.text = text;
    this.mentions = mentions;
    this.cursor = text.length;
  }

  get mentionedIds(): string[] {
    return this.mentions.map(({ userId }) => userId);
  }

  /** Replaces the text and moves the mentions along. A mention that the change touches becomes plain text. */
  private write(next: string): void {
    this.mentions = adjusted(this.mentions, this.text, next);
    this.text = next;
    this.cursor = undefined;
  }

  /**
   * Takes over the text of the field. Returns true when a single "@" was typed, so that a member can be
   * chosen.
   */
  type(next: string): boolean {
    const { text } = this;
    const broken = this.mentions.find(({ end }) => without(text, end - 1, end) === next);
    if (broken) {
      this.mentions = this.mentions.filter((mention) => mention !== broken);
      this.write(without(text, broken.start, broken.end));
      this.cursor = broken.start;
      return false;
    }
    const at = commonStart(text, next);
    this.write(next);
    if (next.length !== text.length + 1 || next[at] !== '@') return false;
    this.atPosition = at;
    return true;
  }

  append(more: string): void {
    this.write(this.text + more);
  }

  /** Deletes the last character or mention, as the delete key of a keyboard does. */
  deleteLast(): void {
    this.type(deleteLastCharacter(this.text));
  }

  /** Mentions a member: with `replacesAt` in place of the "@" that was typed, otherwise at the end. */
  mention({ id, nickname }: Mentioned, replacesAt: boolean): void {
    const { text, atPosition } = this;
    const start = replacesAt && text[atPosition] === '@' ? atPosition : text.length;
    const name = `@${nickname}${mentionEnd}`;
    this.write(text.slice(0, start) + name + text.slice(start + 1));
    this.mentions = [...this.mentions, { start, end: start + name.length, userId: id }];
    this.cursor = start + name.length;
    this.atPosition = -1;
  }

  clear(): void {
    this.write('');
  }

  /** Clears the draft and passes its text to `take`. If that resolves to false, the text comes back. */
  async send(take: Take): Promise<void> {
    const { written, mentionedIds } = this;
    this.handOver(written);
    this.settle(written, await take(written.text, mentionedIds));
  }

  private handOver(written: Written): void {
    this.sending = [...this.sending, written];
    this.clear();
  }

  private settle(written: Written, isTaken: boolean): void {
    this.sending = this.sending.filter((one) => one !== written);
    if (!isTaken) this.bringBack(written);
  }
}

/** Sends a text. Resolves to false when it was not sent and must return to the draft. */
export type Take = (text: string, mentionedIds: string[]) => boolean | Promise<boolean>;

/** Joins two texts with a line break. */
function joined(one: Written, other: Written): Written {
  const before = one.text && other.text ? `${one.text}\n` : one.text;
  const after = other.mentions.map((mention) => moved(mention, before.length));
  return { text: before + other.text, mentions: [...one.mentions, ...after] };
}

const moved = ({ start, end, userId }: Mention, by: number): Mention => ({
  start: start + by,
  end: end + by,
  userId,
});

const without = (text: string, start: number, end: number) => text.slice(0, start) + text.slice(end);

function commonStart(one: string, other: string): number {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length += 1;
  return length;
}

function commonEnd(one: string, other: string): number {
  let length = 0;
  while (length < one.length && length < other.length && one.at(-1 - length) === other.at(-1 - length))
    length += 1;
  return length;
}

/**
 * Adjusts mentions to a changed text: those before the change stay, those after it are moved, those that it
 * touched are dropped.
 */
function adjusted(mentions: Mention[], text: string, next: string): Mention[] {
  const before = commonStart(text, next);
  const after = text.length - commonEnd(text, next);
  const shift = next.length - text.length;
  const kept: Mention[] = [];
  for (const mention of mentions) {
    const { start, end } = mention;
    const now = end <= before ? mention : start >= after ? moved(mention, shift) : undefined;
    // When one of two identical adjacent mentions is deleted, both match the remaining text: keep only one.
    if (now && !kept.some((other) => other.start < now.end && now.start < other.end)) kept.push(now);
  }
  return kept;
}
