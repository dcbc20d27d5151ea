import { inChinese } from '../../../i18n/translate';
import { cityMapping, moreCities } from '../../../utils/place/cityMapping';
import { initialOf } from '../../../utils/text/initial';

export type CityTab = 'tab1' | 'tab2';

export interface City {
  chinese: string;
  english: string;
}

interface CityGroup {
  letter: string;
  cities: City[];
}

/**
 * Mainland cities whose names don't end in 市 ("city"). All cities whose names do are taken for mainland ones,
 * except those in `abroad`.
 */
const inland = new Set('长沙 成都 重庆 大连 东莞 杭州 南京 宁波 青岛 沈阳 天津 武汉 西安 郑州'.split(' '));
const abroad = new Set(
  '斯里巴加湾市 胡志明市 台北市 新北市 桃园市 台中市 台南市 高雄市 基隆市 新竹市 嘉义市'.split(' '),
);

/** The initials of characters that have another reading at the beginning of a city's name. */
const readings: Record<string, string> = { 长: 'C', 重: 'C', 厦: 'X' };

const letterOf = ({ chinese }: City): string => readings[chinese[0]] ?? initialOf(chinese);

const isInland = ({ chinese }: City): boolean =>
  inland.has(chinese) || (/(市|地区|自治州|盟)$/.test(chinese) && !abroad.has(chinese));

function grouped(cities: City[]): CityGroup[] {
  const groups = new Map<string, City[]>();
  for (const city of cities) {
    const letter = letterOf(city);
    groups.set(letter, [...(groups.get(letter) ?? []), city]);
  }
  return [...groups]
    .map(([letter, inGroup]) => ({ letter, cities: inGroup }))
    .sort((a, b) => a.letter.localeCompare(b.letter));
}

let tables: Record<CityTab, CityGroup[]> | undefined;

/** Returns the mainland cities and all others, grouped by the initials of their Chinese names. */
export function cityTables(): Record<CityTab, CityGroup[]> {
  if (tables) return tables;
  const citiesOf = (names: Record<string, string>) =>
    Object.entries(names).map(([english, chinese]) => ({ english: english.trim(), chinese }));
  const known = citiesOf(cityMapping);
  const once = [...new Map(known.map((city) => [city.chinese, city])).values()];
  tables = {
    tab1: grouped(once.filter(isInland)),
    tab2: grouped([...once.filter((city) => !isInland(city)), ...citiesOf(moreCities)]),
  };
  return tables;
}

/** The city's name in the current language. */
export const nameOf = ({ chinese, english }: City): string => (inChinese() ? chinese : english);
