import { type I18nAssetKey, i18nAssets, type Picture } from '../core/asset';
import { session } from '../core/session';

/** A picture or clip with words in it, in the language on screen; `undefined` until a language is known. */
export function getI18nAssets(key: I18nAssetKey): Picture | undefined {
  const { lang } = session.appStore;
  return lang && i18nAssets[lang][key];
}
