import { autorun } from 'mobx';
import { createStores } from '../../core/registry';
import { loadDictionary } from '../../services/language/dictionary';
import { retryWithBackoff } from '../../utils/retryWithBackoff';

/**
 * The longest pause between two attempts to load the texts, in milliseconds: without them, the app can't even
 * say that it is offline.
 */
const longestPause = 2000;

/**
 * Loads the texts of the current language, now and after each change. In a browser they are a separate file.
 */
export function installLanguageReaction(): void {
  const { appStore } = createStores();
  autorun(() => {
    const { lang } = appStore;
    if (!lang) return;
    const isWanted = () => lang === appStore.lang; // the language may change again while its texts load
    retryWithBackoff(
      async () => {
        const translation = await loadDictionary(lang);
        if (isWanted()) appStore.setTranslatrion(translation);
      },
      isWanted,
      longestPause,
    );
  });
}
