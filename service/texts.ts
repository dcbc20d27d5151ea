/** Words of the service that stand in a member's app as they are. */
export interface Texts {
  en: string;
  zh: string;
}

export const textFor = ({ info }: { info: { language?: string } }, { en, zh }: Texts): string =>
  info.language === 'ch' ? zh : en;
