const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, i) => String.fromCodePoint(first + i));

/** The emoji on the keyboard of a chat. */
const emoji = [...range(0x1f600, 0x1f640), ...range(0x1f645, 0x1f64f)];
const pageSize = 23; // a grid of 24, whose last cell is the delete key

const pages = Array.from({ length: Math.ceil(emoji.length / pageSize) }, (_, page) =>
  emoji.slice(page * pageSize, (page + 1) * pageSize),
);

export const getEmojiList = (): string[][] => pages;

/**
 * What a reader sees as one character: a flag is two letters, a family several people joined by U+200D, and a
 * letter or emoji may carry accents, a skin colour or a frame. (Hermes has no `Intl.Segmenter`, and understands
 * `\p` only where its compiler meets it, in a literal.)
 */
const character =
  /\r\n|\p{RI}{2}|[^\u200D](?:[\p{M}\p{Emoji_Modifier}\u{E0020}-\u{E007F}]|\u200D[^\u200D])*\u200D?|\u200D/gsu;

/** The text without its last character, never half of one. */
export function deleteLastCharacter(text: string): string {
  const last = text.match(character)?.at(-1) ?? '';
  return text.slice(0, text.length - last.length);
}

/** Returns as many whole characters from the beginning of the text as fit into `length`. */
export function firstCharacters(text: string, length: number): string {
  let end = 0;
  // The longest characters, families and flags of regions, have fewer than 40 UTF-16 units.
  for (const one of text.slice(0, length + 40).match(character) ?? []) {
    if (end + one.length > length) break;
    end += one.length;
  }
  return text.slice(0, end);
}
