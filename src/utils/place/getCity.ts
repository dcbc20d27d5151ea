import { session } from '../../core/session';
import type { Language } from '../../i18n/translateService';
import { cityMapping, moreCities } from './cityMapping';

const toChinese = new Map(Object.entries({ ...cityMapping, ...moreCities }));
/** "重庆市" and "重庆": positions, merchants and the table each have their own way. */
const bare = (chinese: string) => chinese.replace(/市$/, '');
const toEnglish = new Map([...toChinese].map(([english, chinese]) => [bare(chinese), english]));

/** A city as a profile stores it, in either language, told in the language asked for; others stay as they are. */
export function getCity(name: string, lang: Language | undefined = session.appStore.lang): string {
  if (lang === 'zh') return toChinese.get(name) ?? name;
  return toChinese.has(name) ? name : (toEnglish.get(bare(name)) ?? name);
}
