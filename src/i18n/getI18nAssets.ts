import { type I18nAssetKey, i18nAssets, type Picture } from '../core/asset';
import { createStores } from '../core/registry';

/** A picture or clip with words in it, in the language on screen. Nothing until a language is known. */
export function getI18nAssets(key: I18nAssetKey): Picture | undefined {
  const { lang } = createStores().appStore;
  return lang && i18nAssets[lang][key];
}

/** The same in the language of the device, whatever the member chose: what shows its own settings. */
export function getSystemI18nAssets(key: I18nAssetKey): Picture | undefined {
  const { systemLang } = createStores().appStore;
  return systemLang && i18nAssets[systemLang][key];
}
