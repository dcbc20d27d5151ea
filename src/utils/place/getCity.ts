import type { Language } from '../../core/session';
import { session } from '../../core/session';
import { cityMapping, moreCities } from './cityMapping';

const toChinese = new Map(Object.entries({ ...cityMapping, ...moreCities }));
/** "重庆" for "重庆市": only some of the sources of city names write the last character. */
const bare = (chinese: string) => chinese.replace(/市$/, '');
const toEnglish = new Map([...toChinese].map(([english, chinese]) => [bare(chinese), english]));

/** Translates the name of a city, which profiles store in either language. Unknown names stay as they are. */
export function getCity(name: string, lang: Language | undefined = session.appStore.lang): string {
  if (lang === 'zh') return toChinese.get(name) ?? name;
  return toChinese.has(name) ? name : (toEnglish.get(bare(name)) ?? name);
}
