import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** A choice of the profile: its key is stored, its text shown. */
interface ProfileValue {
  key: TextKey;
  value: string;
}

const list =
  (...keys: TextKey[]) =>
  (): ProfileValue[] =>
    keys.map((key) => ({ key, value: translate(key) }));

/** The choices for the field `annual_income` of a profile. */
export const getYearMoney = list(
  'lessThan1Million',
  '1-5Million',
  '5-10Million',
  '10-30Million',
  '30-50Million',
  '50-100Million',
  'moreThan100Million',
);

/** The choices for the field `asset` of a profile. */
export const getAllMoney = list(
  '500thousand-1Million',
  '1-5Million',
  '5-10Million',
  '10-30Million',
  '30-50Million',
  '50-100Million',
  '100-500Million',
  'moreThan500Million',
);

/** The choices for the field `lifestyle` of a profile. */
export const getlifepz = list('minimalismLifestyle', 'romance', 'lightLuxury', 'highlyLuxury');

/** The choices for the field `smoking` of a profile. */
export const getsmoking = list('noSmoking', 'smokeALittle', 'givingUpSmoking', 'chainSmoker');

/** The choices for the field `drinking` of a profile. */
export const getdring = list(
  'noDrinking',
  'drinkALittle',
  'drinkForSociality',
  'talentForDrinking',
  'neverDrunk',
  'drinkLittle',
);

/** The whole numbers from the first to the last. */
export const getSimpleDataArray = (first: number, last: number): number[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);
