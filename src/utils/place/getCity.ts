import { createStores } from '../../core/registry';
import type { Language } from '../../i18n/translateService';
import { cityMapping } from './cityMapping';

const toChinese = new Map(Object.entries(cityMapping));
const toEnglish = new Map(Object.entries(cityMapping).map(([english, chinese]) => [chinese, english]));

/** A city as a profile stores it, in either language, told in the language asked for; others stay as they are. */
export function getCity(name: string, lang: Language | undefined = createStores().appStore.lang): string {
  if (lang === 'zh') return toChinese.get(name) ?? name;
  return toChinese.has(name) ? name : (toEnglish.get(name) ?? name);
}
