import {
  getAllMoney,
  getdring,
  getlifepz,
  getsmoking,
  getYearMoney,
} from '../../components/form/profileValueLists';
import type { TextKey } from '../../i18n/keys';
import { storedTexts } from './storedTexts';

/** Fields that hold one of a few answers. */
export const choices = {
  annual_income: getYearMoney,
  asset: getAllMoney,
  lifestyle: getlifepz,
  smoking: getsmoking,
  drinking: getdring,
};
export type Choice = keyof typeof choices;

/** Older phones stored the text that they showed, or the key with a capital letter. */
function formsOf(key: TextKey): string[] {
  const capital = key === '500thousand-1Million' ? '0.5-1Million' : key[0].toUpperCase() + key.slice(1);
  return [key, capital, ...(storedTexts[key] ?? [])];
}

export const choiceAt = (field: Choice, stored: string | null | undefined): number =>
  stored ? choices[field]().findIndex(({ key }) => formsOf(key).includes(stored)) : -1;

/** The answer in the member's language; what nobody knows stays as it was stored. */
export const choiceText = (field: Choice, stored: string | null | undefined): string =>
  choices[field]()[choiceAt(field, stored)]?.value ?? stored ?? '';

const letters = /^[a-zA-Z\u4E00-\u9FA5\s]*$/;
export const hasOnlyLetters = (text: string): boolean => letters.test(text);
