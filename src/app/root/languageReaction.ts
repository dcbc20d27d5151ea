import { autorun } from 'mobx';
import { createStores } from '../../core/registry';
import { loadDictionary } from '../../i18n/dictionary';
import { retryWithBackoff } from '../../utils/retryWithBackoff';

/** Without its texts the app can't even say that it is offline: they never wait long for their next try. */
const longestPause = 2000;

/**
 * Each change of language brings its texts; the one in use at installation counts too. In a browser they are a file of
 * their own.
 */
export function installLanguageReaction(): void {
  const { appStore } = createStores();
  autorun(() => {
    const { lang } = appStore;
    if (!lang) return;
    const isWanted = () => lang === appStore.lang; // it may change again while they are loading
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
