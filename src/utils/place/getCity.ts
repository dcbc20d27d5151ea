import { createStores } from '../../core/registry';
import type { Language } from '../../i18n/translateService';
import { cityMapping, moreCities } from './cityMapping';

const toChinese = new Map(Object.entries({ ...cityMapping, ...moreCities }));
const toEnglish = new Map([...toChinese].map(([english, chinese]) => [chinese, english]));

/** Positions come back with the full name of a city, "重庆市", of which the table knows some by the short one. */
const english = (name: string) => toEnglish.get(name) ?? toEnglish.get(name.replace(/市$/, ''));

/** A city as a profile stores it, in either language, told in the language asked for; others stay as they are. */
export function getCity(name: string, lang: Language | undefined = createStores().appStore.lang): string {
  if (lang === 'zh') return toChinese.get(name) ?? name;
  return toChinese.has(name) ? name : (english(name) ?? name);
}
