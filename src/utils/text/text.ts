import { device } from '../../platform/device';

export const deleteLineFeed = (text: string | null | undefined): string => text?.replace(/[\r\n]/g, '') ?? '';

/** Joins the lines of a text with blanks, for a place that has only one line. */
export const oneLine = (text: string | null | undefined): string =>
  (text ?? '')
    .split(/[\r\n]+/)
    .map((line) => line.trim())
    .filter(Boolean)
    .join(' ');

const longestName = 8;

/** Shortens a name for a place that has little room. */
export const shortName = (name = ''): string =>
  name.length > longestName ? `${name.slice(0, longestName)}...` : name;

/** True for anything that would show as nothing: no text, or only blanks and line breaks. */
export const isEmptyStr = (value: unknown): boolean => typeof value !== 'string' || /^[ \r\n]*$/.test(value);

/**
 * Replaces a blank by one that doesn't collapse: a right-aligned field on iOS hides a normal blank at its end
 * until the next letter is typed.
 */
export const replaceSpaceForIOSRight = (text: string): string =>
  device.facts().platform === 'ios' ? text.replace(' ', '\u00A0') : text;
