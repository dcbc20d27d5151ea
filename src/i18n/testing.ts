import { createStores } from '../core/registry';
import type { AppStore } from '../stores/shell/AppStore';
import { en } from './en';
import type { Language } from './translateService';
import { zh } from './zh';

/** Lets a test without a whole client read its texts in one language. */
export function speak(lang: Language): void {
  const stores = createStores();
  stores.appStore = Object.assign(stores.appStore ?? {}, { lang, translation: { en, zh }[lang] }) as AppStore;
}
