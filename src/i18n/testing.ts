import type { Language } from '../core/session';
import { session } from '../core/session';
import { en } from './en';
import { zh } from './zh';

/** Sets the language of all texts, for tests that don't start a whole client. */
export function speak(lang: Language): void {
  session.appStore = Object.assign(session.appStore ?? {}, { lang, translation: { en, zh }[lang] });
}
