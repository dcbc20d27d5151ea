import { device } from '../../platform/device';

export const Trim = (text: string | null | undefined): string => text?.trim() ?? '';

/** One line of a text that may hold several. */
export const deleteLineFeed = (text: string | null | undefined): string => text?.replace(/[\r\n]/g, '') ?? '';

/** True for anything that would show as nothing: no text, or only blanks and line breaks. */
export const isEmptyStr = (value: unknown): boolean => typeof value !== 'string' || /^[ \r\n]*$/.test(value);

/** A right-aligned field on iOS hides a blank at the end until the next letter is typed. */
export const replaceSpaceForIOSRight = (text: string): string =>
  device.facts().platform === 'ios' ? text.replace(' ', '\u00A0') : text;
