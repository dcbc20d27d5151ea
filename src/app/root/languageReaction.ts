import { autorun } from 'mobx';
import { createStores } from '../../core/registry';
import { loadDictionary } from '../../i18n/dictionary';

/** Each change of language brings its texts; the one in use at installation counts too. */
export function installLanguageReaction(): void {
  const { appStore } = createStores();
  autorun(async () => {
    const { lang } = appStore;
    if (!lang) return;
    const texts = await loadDictionary(lang);
    if (lang === appStore.lang) appStore.setTranslatrion(texts); // it may have changed again while loading
  });
}
