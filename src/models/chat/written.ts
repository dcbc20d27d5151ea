/**
 * The most characters of a message. This is more than anybody types; the receiver's phone cuts longer texts.
 */
export const longestText = 10_000;

/** The range of "@name" in a text, with the special blank that ends the name. `end` is the index after it. */
export interface Mention {
  start: number;
  end: number;
  userId: string;
}

/** What a member has written in a chat, and not sent yet. */
export interface Written {
  text: string;
  /** The mentions in the text, in the order in which the member added them. */
  mentions: Mention[];
}
