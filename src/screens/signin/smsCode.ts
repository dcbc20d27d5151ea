/** The four boxes of a code: what a change of text or a key does to them. */

export const codeLength = 4;
const last = codeLength - 1;

/** One for each box, '' while it is empty. */
export type Digits = readonly string[];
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

/** The text of a box has changed. The first one takes a whole code, pasted or offered by the keyboard. */
export function changeCode(digits: Digits, box: number, text: string): Step | undefined {
  if (text.length >= codeLength) {
    const all = [...text].slice(0, codeLength);
    return isFull(all) ? { digits: all, focus: last, done: true } : undefined;
  }
  if (text.length > 1) return undefined;
  const digit = isDigit(text) ? text : '';
  const next = digits.with(box, digit);
  return { digits: next, focus: digit ? Math.min(box + 1, last) : box, done: isFull(next) };
}

/** A key was pressed in a box. Nothing when the change of text that follows says it all. */
export function pressKey(digits: Digits, box: number, key: string): Step | undefined {
  if (key === 'Backspace') {
    if (digits[box]) return { digits: digits.with(box, ''), focus: box };
    return box ? { digits, focus: box - 1 } : undefined;
  }
  if (!isDigit(key) || !digits[box]) return undefined;
  const next = digits.with(box, key);
  // Whoever writes a new code over the old one has finished in the last box.
  return { digits: next, focus: Math.min(box + 1, last), done: box === last && isFull(next) };
}
