import { autorun } from 'mobx';
import { createStores } from '../../core/registry';
import { loadTexts } from '../../i18n/loadTexts';

/** Each change of language brings its texts and lettered pictures; the one in use at installation counts too. */
export function installLanguageReaction(): void {
  const { appStore } = createStores();
  autorun(async () => {
    const { lang } = appStore;
    if (!lang) return;
    const { texts, pictures } = await loadTexts(lang);
    if (lang !== appStore.lang) return; // changed again while loading
    appStore.setTranslatrion(texts);
    appStore.setI18nAssets(pictures);
  });
}
