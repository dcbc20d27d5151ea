import { when } from 'mobx';
import { session } from '../core/session';
import type { TextKey } from './keys';

/**
 * The text of a key in the language on screen, its placeholders unfilled (see `format`). Empty until a
 * language has been loaded. Read inside an observer, it follows every change of language.
 */
export function translate(key: TextKey): string {
  return session.appStore.translation?.[key] ?? '';
}

/** Resolves when the texts are loaded: until then, messages about a failed start have to wait. */
export const textsReady = (): Promise<void> => when(() => session.appStore.translation !== undefined);

export const inChinese = (): boolean => session.appStore.lang === 'zh';
