import { loadCode } from '../utils/loadCode';
import type { Dictionary } from './keys';
import type { Language } from './translateService';

const dictionaries: Record<Language, () => Promise<Dictionary>> = {
  zh: async () => (await loadCode(() => import('./zh'))).zh,
  en: async () => (await loadCode(() => import('./en'))).en,
};

/** A dictionary is a file of its own, loaded when its language is first shown. */
export const loadDictionary = (lang: Language): Promise<Dictionary> => dictionaries[lang]();
