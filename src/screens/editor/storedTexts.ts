import type { TextKey } from '../../i18n/keys';

/**
 * The texts, in English and Chinese, that older versions stored instead of a key. They are listed here so
 * that neither language has to be loaded for them, and so that changing a text doesn't lose stored values.
 */
export const storedTexts: { [Key in TextKey]?: [english: string, chinese: string] } = {
  lessThan1Million: ['Less than a million', '100万以下'],
  '1-5Million': ['1-5 million', '100万-500万'],
  '5-10Million': ['5-10 million', '500万-1000万'],
  '10-30Million': ['10-30 million', '1000万-3000万'],
  '30-50Million': ['30-50 million', '3000万-5000万'],
  '50-100Million': ['50-100 million', '5000万-1亿'],
  moreThan100Million: ['100+ million', '1亿以上'],
  '500thousand-1Million': ['0.5-1 million', '50万-100万'],
  '100-500Million': ['100-500 million', '1亿-5亿'],
  moreThan500Million: ['500+ million', '5亿以上'],
  minimalismLifestyle: ['Simplistic', '简约生活'],
  romance: ['Romantic', '浪漫情调'],
  lightLuxury: ['Luxurious', '轻微奢侈'],
  highlyLuxury: ['Extravagant', '高度奢侈'],
  noSmoking: ['Never smoke', '从不吸烟'],
  smokeALittle: ['Social smoker', '偶尔一根'],
  givingUpSmoking: ['Trying to quit', '戒烟中'],
  chainSmoker: ['I love my smokes', '老烟枪'],
  noDrinking: ['Never drink', '滴酒不沾'],
  drinkALittle: ['Rarely drink', '偶尔小酌'],
  drinkForSociality: ['Social drinker', '社交应酬'],
  talentForDrinking: ['I enjoy a quality drink', '品酒达人'],
  neverDrunk: ['Bring it on baby', '千杯不醉'],
  drinkLittle: ['One shot wonder', '一杯脸红'],
};
