/** A long list of names, written as one text with blanks between them. */
export const names = (list: string): string[] => list.trim().split(/\s+/);
