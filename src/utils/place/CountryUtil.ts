import { inChinese } from '../../i18n/translate';
import { countries } from './countries';

const letterA = 0x1f1e6;

/** Countries by their two-letter codes. */
export const CountryUtil = {
  /** The flag as an emoji; empty for an unknown code. */
  getFlag: (code: string): string =>
    countries[code]
      ? String.fromCodePoint(...[...code].map((letter) => letterA + letter.charCodeAt(0) - 65))
      : '',

  getName: (code: string): string | undefined => countries[code]?.[inChinese() ? 0 : 1],
};
