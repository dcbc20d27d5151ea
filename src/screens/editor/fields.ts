import {
  getAllMoney,
  getdring,
  getlifepz,
  getsmoking,
  getYearMoney,
} from '../../components/form/profileValueLists';
import type { TextKey } from '../../i18n/keys';
import { storedTexts } from './storedTexts';

/** Fields with a fixed list of choices. */
export const choices = {
  annual_income: getYearMoney,
  asset: getAllMoney,
  lifestyle: getlifepz,
  smoking: getsmoking,
  drinking: getdring,
};
export type Choice = keyof typeof choices;

/**
 * Returns all forms in which a choice may be stored. Older versions stored the displayed text, or the key
 * with a capital letter.
 */
function formsOf(key: TextKey): string[] {
  const capital = key === '500thousand-1Million' ? '0.5-1Million' : key[0].toUpperCase() + key.slice(1);
  return [key, capital, ...(storedTexts[key] ?? [])];
}

export const choiceAt = (field: Choice, stored: string | null | undefined): number =>
  stored ? choices[field]().findIndex(({ key }) => formsOf(key).includes(stored)) : -1;

/** Returns the text of a choice in the current language. Unknown values are shown as they are stored. */
export const choiceText = (field: Choice, stored: string | null | undefined): string =>
  choices[field]()[choiceAt(field, stored)]?.value ?? stored ?? '';

const letters = /^[a-zA-Z\u4E00-\u9FA5\s]*$/;
export const hasOnlyLetters = (text: string): boolean => letters.test(text);
