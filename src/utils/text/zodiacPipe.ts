import type { TextKey } from '../../i18n/keys';

const signs: Record<string, TextKey> = {
  摩羯座: 'capricorn',
  水瓶座: 'aquarius',
  双鱼座: 'pisces',
  白羊座: 'aries',
  金牛座: 'taurus',
  双子座: 'gemini',
  巨蟹座: 'cancer',
  狮子座: 'leo',
  处女座: 'virgo',
  天秤座: 'libra',
  天蝎座: 'scorpio',
  射手座: 'sagittarius',
};

/** The text key of a zodiac sign, which profiles store by its Chinese name. Anything else comes back unchanged. */
export const zodiacPipe = (name: string): TextKey => signs[name] ?? (name as TextKey);
