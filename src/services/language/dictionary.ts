import type { Language } from '../../core/session';
import type { Dictionary } from '../../i18n/keys';
import { loadCode } from '../../platform/codeUpdate/loadCode';

const dictionaries: Record<Language, () => Promise<Dictionary>> = {
  zh: async () => (await loadCode(() => import('../../i18n/zh'))).zh,
  en: async () => (await loadCode(() => import('../../i18n/en'))).en,
};

/** A dictionary is a file of its own, loaded when its language is first shown. */
export const loadDictionary = (lang: Language): Promise<Dictionary> => dictionaries[lang]();
