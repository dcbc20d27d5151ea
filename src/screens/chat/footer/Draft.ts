import { observed } from '../../../core/observed';
import type { Mention, Written } from '../../../models/chat/written';
import type { UserBase } from '../../../models/user/UserBase';
import { deleteLastCharacter } from '../../../utils/emoji/emoji';

/** Ends a mention, so that a name with blanks in it has a visible end and an invisible one. */
const mentionEnd = '\u2005';

type Mentioned = Pick<UserBase, 'id' | 'nickname'>;

/** What a member is writing. It outlives the field that shows it, which goes while the bar takes speech. */
export class Draft {
  text = '';
  private mentions: Mention[] = [];
  /** Where the "@" stands that asked for a member. */
  private asked = -1;
  /** Where the cursor belongs after a change in the middle of the text that no key made. */
  cursor: number | undefined = undefined;
  /** Handed over, and not taken yet. */
  private leaving: Written[] = [];

  constructor() {
    observed(this, 'write', 'type', 'mention', 'bringBack', 'handOver', 'settle');
  }

  get isEmpty(): boolean {
    return this.text === '';
  }

  get written(): Written {
    return { text: this.text, mentions: this.mentions };
  }

  /** All that nobody has but the member. */
  get unsent(): Written {
    return [...this.leaving, this.written].reduce(joined);
  }

  /** What was written before comes back, in front of whatever has been typed since. */
  bringBack(before: Written): void {
    const { text, mentions } = joined(before, this.written);
    this.text = text;
    this.mentions = mentions;
    this.cursor = text.length;
  }

  get mentionedIds(): string[] {
    return this.mentions.map(({ userId }) => userId);
  }

  /** Mentions go along with the text around them; one that is no longer whole is plain text from then on. */
  private write(next: string): void {
    this.mentions = follow(this.mentions, this.text, next);
    this.text = next;
    this.cursor = undefined;
  }

  /** The field holds another text. True when its news is a single "@": a member may be chosen for it. */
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
    this.asked = at;
    return true;
  }

  append(more: string): void {
    this.write(this.text + more);
  }

  /** What the delete key of a keyboard does at the end of the text. */
  deleteLast(): void {
    this.type(deleteLastCharacter(this.text));
  }

  /** Mentions a member at the end, or, as the answer to a typed "@", right there. */
  mention({ id, nickname }: Mentioned, answersAt: boolean): void {
    const { text, asked } = this;
    const start = answersAt && text[asked] === '@' ? asked : text.length;
    const name = `@${nickname}${mentionEnd}`;
    this.write(text.slice(0, start) + name + text.slice(start + 1));
    this.mentions = [...this.mentions, { start, end: start + name.length, userId: id }];
    this.cursor = start + name.length;
    this.asked = -1;
  }

  clear(): void {
    this.write('');
  }

  /** Hands the text over. What isn't taken comes back. */
  async send(take: Take): Promise<void> {
    const { written, mentionedIds } = this;
    this.handOver(written);
    this.settle(written, await take(written.text, mentionedIds));
  }

  private handOver(written: Written): void {
    this.leaving = [...this.leaving, written];
    this.clear();
  }

  private settle(written: Written, isTaken: boolean): void {
    this.leaving = this.leaving.filter((one) => one !== written);
    if (!isTaken) this.bringBack(written);
  }
}

/** False: the text was not sent, and nobody has it but the member. */
export type Take = (text: string, mentionedIds: string[]) => boolean | Promise<boolean>;

/** Two texts, each on a line of its own. */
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

/** Those that stand before the change stay, those after it move, those that it touched are none any more. */
function follow(mentions: Mention[], text: string, next: string): Mention[] {
  const before = commonStart(text, next);
  const after = text.length - commonEnd(text, next);
  const shift = next.length - text.length;
  const kept: Mention[] = [];
  for (const mention of mentions) {
    const { start, end } = mention;
    const now = end <= before ? mention : start >= after ? moved(mention, shift) : undefined;
    // Of two equal neighbours, one was deleted: both would claim the one that is left.
    if (now && !kept.some((other) => other.start < now.end && now.start < other.end)) kept.push(now);
  }
  return kept;
}
