import type { AssetKey } from '../../core/asset';
import { config } from '../../core/config';
import { TimeUtils } from '../../utils/time/TimeUtils';

/** Characters to draw, or one of the app's pictures. */
export type RainIcon = { text: string } | { picture: AssetKey };

const text = (...icons: string[]): RainIcon[] => icons.map((icon) => ({ text: icon }));
const picture = (...names: AssetKey[]): RainIcon[] => names.map((name) => ({ picture: name }));

const christmas = text('🎄', '🎅', '🎊', '⛄️', '❄️', '⛄️');
const stars = picture('emojiStar');
const newYear = [...picture('emojiFirecracker', 'emojiRedPacket'), ...text('🎉'), ...picture('emojiGift')];
const birthday = [...text('🎂'), ...picture('emojiGift'), ...text('🎉')];
const oranges = text('🍊');
const fishes = text('🐠', '🐟');
const apples = text('🍎');

type Words = Record<string, RainIcon[]>;

const always: Words = {
  想你: stars,
  'miss u': stars,
  'miss you': stars,
  'i miss you': stars,
  么么哒: [...text('😘'), ...picture('emojiHeart')],
  生日快乐: birthday,
  'happy birthday': birthday,
  biu: [...text('❤️'), ...picture('emojiHeart')],
};

const festivals: { isNow: (date: Date) => boolean; words: Words }[] = [
  {
    isNow: (date) => date.getMonth() === 11 && [24, 25].includes(date.getDate()),
    words: { 圣诞: christmas, xmas: christmas, christmas },
  },
  {
    isNow: (date) =>
      (date.getMonth() === 11 && date.getDate() === 31) || (date.getMonth() === 0 && date.getDate() === 1),
    words: { 鼠年: newYear, 元旦: newYear, 新年: newYear, 'happy new year': newYear },
  },
  {
    isNow: isSpringFestival,
    words: {
      红红火火: text('🔥'),
      鼠年: newYear,
      新年: newYear,
      'happy new year': newYear,
      吉星高照: stars,
      福星高照: stars,
      大吉大利: oranges,
      吉祥如意: oranges,
      万事如意: oranges,
      万事大吉: oranges,
      年年有鱼: fishes,
      年年有余: fishes,
      一路平安: apples,
      平平安安: apples,
      福: picture('emojiRedPacket'),
      财: [...picture('emojiRedPacket'), ...text('💰')],
    },
  },
];

/** The festival lasts nine days, from two before the Chinese new year on. Phones know that calendar. */
function isSpringFestival(date: Date): boolean {
  const inTwoDays = new Date(date.getTime() + 48 * 3600_000);
  const calendar = new Intl.DateTimeFormat('en-u-ca-chinese', { month: 'numeric', day: 'numeric' });
  const [month, day] = calendar.format(inTwoDays).split('/').map(Number);
  return month === 1 && day <= 9;
}

/** The date of the service. Debug builds use that of the phone, on which a festival can be set. */
const today = () => new Date(config.debug ? Date.now() : TimeUtils.now());

/** Finds the first keyword in a text. If two begin at the same place, the table's order decides. */
function extract(said: string, now = today()): { keyword: string; icon: RainIcon[] } {
  const words: Words = Object.assign(
    { ...always },
    ...festivals.filter(({ isNow }) => isNow(now)).map((one) => one.words),
  );
  const low = said.toLowerCase();
  let first = Number.POSITIVE_INFINITY;
  let found = { keyword: '', icon: [] as RainIcon[] };
  for (const [keyword, icon] of Object.entries(words)) {
    const at = low.indexOf(keyword);
    if (at >= 0 && at < first) [first, found] = [at, { keyword, icon }];
  }
  return found;
}

const amounts: [RegExp, RainIcon[]][] = [
  [/^(6{3,}|8{3,})$/, text('💰')],
  [/^1314$|52[01]/, text('💖', '💝', '💞', '💗', '💓')],
];

const packetAmountExtract = (amount: number | string): RainIcon[] =>
  amounts.find(([form]) => form.test(String(amount)))?.[1] ?? [];

/** The icons that a red packet rains over the world channel, by its greeting and by its amount. */
export const keywordUtil = { extract, packetAmountExtract };
