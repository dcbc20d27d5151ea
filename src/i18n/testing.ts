import { session } from '../core/session';
import { en } from './en';
import type { Language } from './translateService';
import { zh } from './zh';

/** Lets a test without a whole client read its texts in one language. */
export function speak(lang: Language): void {
  session.appStore = Object.assign(session.appStore ?? {}, { lang, translation: { en, zh }[lang] });
}
