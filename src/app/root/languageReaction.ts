import { autorun } from 'mobx';
import { createStores } from '../../core/registry';
import { loadDictionary } from '../../i18n/dictionary';
import type { Dictionary } from '../../i18n/keys';
import type { Language } from '../../i18n/translateService';

const pause = 2000;

/** In a browser the texts are a file of their own. Without them the app can't even say that it is offline. */
async function texts(lang: Language): Promise<Dictionary> {
  for (;;) {
    try {
      return await loadDictionary(lang);
    } catch {
      await new Promise((later) => setTimeout(later, pause));
    }
  }
}

/** Each change of language brings its texts; the one in use at installation counts too. */
export function installLanguageReaction(): void {
  const { appStore } = createStores();
  autorun(async () => {
    const { lang } = appStore;
    if (!lang) return;
    const translation = await texts(lang);
    if (lang === appStore.lang) appStore.setTranslatrion(translation); // it may have changed again while loading
  });
}
