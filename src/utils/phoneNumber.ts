import { codeOf } from './text/typed';

const longest = 11;

/**
 * Reads a phone number, whatever was typed, pasted or filled in by the phone, which knows its own number as
 * "+86 138 0000 0000". An area code that is in `areaCodes` is returned apart.
 */
export function readNumber(text: string, areaCodes: string[]): { areaCode?: string; mobile: string } {
  const number = codeOf(text).replace(/[^\d+]/g, '');
  // The area code of China is also recognised without a sign: "86 138 0000 0000".
  const international = number.replace(/^00|^(?=861\d{10}$)/, '+');
  const areaCode = areaCodes.find((code) => international.startsWith(code));
  const rest = areaCode ? international.slice(areaCode.length) : number;
  return { areaCode, mobile: rest.replace(/\D/g, '').slice(0, longest) };
}

/** Chinese numbers have eleven digits and begin with 1; elsewhere they have six to eleven. */
export const isPhoneNumber = (areaCode: string, mobile: string): boolean =>
  (areaCode === '+86' ? /^1\d{10}$/ : /^\d{6,11}$/).test(mobile);

/** In China, numbers are read in groups of three, four and four. */
export const spacedNumber = (areaCode: string, mobile: string): string =>
  areaCode === '+86' ? mobile.replace(/^(\d{3})(\d{4})(\d+)$/, '$1 $2 $3') : mobile;
