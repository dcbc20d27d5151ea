/** The logic of the four boxes of an SMS code: returns what a change of text or a key press does to them. */

import { codeOf } from '../../utils/text/typed';

export const codeLength = 4;
const last = codeLength - 1;

/** The digit in each box; '' for an empty box. */
type Digits = readonly string[];
export const noDigits: Digits = Array(codeLength).fill('');

export interface Step {
  digits: Digits;
  /** The box to write in next. */
  focus: number;
  /** The code is complete and may be checked. */
  done?: boolean;
}

const isDigit = (text: string) => /^\d$/.test(text);
const isFull = (digits: Digits) => digits.every(isDigit);

/**
 * Handles a change of text in a box. The first box also accepts a whole code, which was pasted or suggested
 * by the keyboard.
 */
export function changeCode(digits: Digits, box: number, typed: string): Step | undefined {
  const text = codeOf(typed);
  if (text.length >= codeLength) {
    const all = [...text].slice(0, codeLength);
    return isFull(all) ? { digits: all, focus: last, done: true } : undefined;
  }
  if (text.length > 1) return undefined;
  const digit = isDigit(text) ? text : '';
  const next = digits.with(box, digit);
  return { digits: next, focus: digit ? Math.min(box + 1, last) : box, done: isFull(next) };
}

/** Handles a key press in a box. Returns `undefined` for keys that the following change of text handles. */
export function pressKey(digits: Digits, box: number, key: string): Step | undefined {
  if (key === 'Backspace') {
    if (digits[box]) return { digits: digits.with(box, ''), focus: box };
    return box ? { digits, focus: box - 1 } : undefined;
  }
  if (!isDigit(key) || !digits[box]) return undefined;
  const next = digits.with(box, key);
  // When a new code is typed over an old one, all boxes are full from the start: it is complete after the
  // last box.
  return { digits: next, focus: Math.min(box + 1, last), done: box === last && isFull(next) };
}
