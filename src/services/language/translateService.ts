import { persisted } from '../../core/persisted';
import { type Language, session } from '../../core/session';
import { device } from '../../platform/device';
import { countAges, setDateLocale } from '../../utils/time/dateLocale';

const tags: Record<Language, string> = { zh: 'zh-CN', en: 'en' };

/** Sets the language of dates and, for screen readers, that of the page. */
function speak(lang: Language): Language {
  setDateLocale(lang);
  device.tellLanguage(tags[lang]);
  return lang;
}

/** Only the first language that the device prefers counts: English, or else Chinese. */
const ofDevice = (): Language => (device.languages()[0]?.split('-')[0] === 'en' ? 'en' : 'zh');

/** Decides which of the two languages the app speaks. */
class TranslateService {
  get lang(): Language | undefined {
    return session.appStore.lang;
  }

  /** The language in use; at the start, the member's own choice or else the device's language. */
  async getLang(): Promise<Language> {
    return speak(this.lang ?? (await persisted.lang.get()) ?? ofDevice());
  }

  /** Remembers the member's choice. The caller then sets `lang` of the application store. */
  setLang(lang: Language): void {
    persisted.lang.trySet(lang); // a choice that can't be stored counts until the app ends
    if (lang === 'en') countAges();
    speak(lang);
  }
}

export const translateService = new TranslateService();
