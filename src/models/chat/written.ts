/**
 * The most characters of a message. This is more than anybody types; the receiver's phone cuts longer texts.
 */
export const longestText = 10_000;

/** "@name" and its end mark: text[start] is the "@", text[end - 1] the mark. */
export interface Mention {
  start: number;
  end: number;
  userId: string;
}

/** What a member has written in a chat, and not sent yet. */
export interface Written {
  text: string;
  /** In the order in which the members were mentioned. */
  mentions: Mention[];
}
