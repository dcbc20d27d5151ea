/** Reads numbers and codes as people type and paste them: "１００", "￥1,000.00", "138 0000 0000". */

/** Chinese keyboards also write letters, digits and signs as wide as a Chinese character. */
const halfWidth = (text: string): string =>
  text.replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0)).replace(/。/g, '.');

/**
 * A code or an account, without the blanks that only make it easier to read, and without invisible characters:
 * phone numbers copied from an iPhone's contacts have some.
 */
export const codeOf = (text: string): string => halfWidth(text).replace(/[\s\p{Cf}]/gu, '');

/** Letters that Unicode doesn't split into a plain letter and an accent. */
const latinLetters: Record<string, string> = { ß: 'ss', æ: 'ae', œ: 'oe', ø: 'o', ł: 'l', đ: 'd', ı: 'i' };

/** Replaces letters with accents by letters from A to Z: "José Strauß" is "Jose Strauss". */
export const withoutAccents = (text: string): string =>
  text
    .replace(/[ßæœøłđı]/gi, (letter) => {
      const latin = latinLetters[letter.toLowerCase()];
      return letter === letter.toLowerCase() ? latin : latin[0].toUpperCase() + latin.slice(1);
    })
    .normalize('NFKD')
    .replace(/\p{M}/gu, '');

/** A name in the letters A to Z, as passports and bank cards print it. */
export const latinNameOf = (text: string): string =>
  text.trim() && withoutAccents(text).replace(/[^A-Za-z\s]/g, '');

/** The most digits that an amount can have. */
const mostDigits = 10;

/**
 * The digits of a whole number. Two decimals at its end are left out: "1,000.00" is not a hundred thousand. A
 * field's `maxLength` would cut such a text before it is read, so fields for amounts have none.
 */
export const digitsOf = (text: string): string =>
  halfWidth(text)
    .replace(/\.\d\d(?!\d)/, '')
    .replace(/\D/g, '')
    .slice(0, mostDigits);

/** Whether decimals follow a comma in the phone's language: its keyboard for numbers then has no point. */
const commaIsPoint = (): boolean => (0.5).toLocaleString().includes(',');

const longestMoney = 7;

/** An amount of money with at most two decimals. */
export function moneyOf(text: string, hasCommaPoint = commaIsPoint()): string {
  const plain = codeOf(text)
    .replace(/,(?=\d{3})/g, '')
    .replace(/,/g, hasCommaPoint ? '.' : '');
  return /\d+(\.\d{0,2})?/.exec(plain)?.[0].slice(0, longestMoney) ?? '';
}
