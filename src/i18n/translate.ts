import { createStores } from '../core/registry';

/**
 * The text of a key in the language on screen, its placeholders unfilled (see `format`). Empty until a language
 * has been loaded. Read inside an observer, it follows every change of language.
 */
export function translate(key: string): string {
  return createStores().appStore.translation?.[key] ?? '';
}
