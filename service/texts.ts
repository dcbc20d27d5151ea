/** A text for members in both languages. */
export interface Texts {
  en: string;
  zh: string;
}

export const textFor = ({ info }: { info: { language?: string } }, { en, zh }: Texts): string =>
  info.language === 'ch' ? zh : en;
