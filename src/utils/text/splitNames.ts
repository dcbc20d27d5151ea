/** A long list of names, written as one text with blanks between them. */
export const splitNames = (list: string): string[] => list.trim().split(/\s+/);
