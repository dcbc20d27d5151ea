import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { en } from './en';
import type { TextKey } from './keys';
import { zh } from './zh';

const keys = Object.keys(en) as TextKey[];

const placeholders = (text: string) => [...new Set(text.match(/\$\{\w+\}/g))].sort().join(' ');

test('both languages fill the same placeholders', () => {
  const different = keys.filter((key) => placeholders(en[key]) !== placeholders(zh[key]));
  expect(different.sort()).toEqual([
    'canNotMoreItselfLess100', // its placeholder is `${num}` in English and `${money}` in Chinese
    'clubInsufficientLevelContent', // only Chinese has `${num}`: how many clubs the next level allows
    'worldPacketInfoGame1', // English has `${total_money}` in this half of a sentence, Chinese in the next
    'worldPacketInfoGame2',
  ]);
});

test('an English text never consists of Chinese characters alone', () => {
  const chinese = keys.filter((key) => /\p{Script=Han}/u.test(en[key]));
  const alone = chinese.filter((key) => !/[a-z]{2}/i.test(en[key].replace(/\$\{\w+\}/g, '')));
  // These two are Chinese in the English app as well, but "#1" or a nickname makes them clear.
  const readable = ['rankTopTitle', 'youPartName'];
  const besideEnglishText = /^(adventureDeliverMuti1|memberFreeShare|memberTip|newPlay(Content|Top\d))$/;
  const sharedOnWeChat = /^(friend(Content|ShareContent|Title)|timelineContentChampion2)/;
  const isAllowed = (key: TextKey) =>
    readable.includes(key) || besideEnglishText.test(key) || sharedOnWeChat.test(key);
  expect(alone.filter((key) => !isAllowed(key))).toEqual([]);
});

test('a Chinese text is never left in English', () => {
  const same = keys.filter(
    (key) => zh[key] === en[key] && /^[ -~]*[a-z]{2}/i.test(zh[key].replace(/\$\{\w+\}/g, '')),
  );
  expect(same.sort()).toEqual(['VIPAbove1', 'allpay', 'facebook', 'instagram']);
});

test('no text is missing in either language', () => {
  const missing = (texts: Record<TextKey, string>) => keys.filter((key) => texts[key].includes('⟦missing⟧'));
  expect({ en: missing(en), zh: missing(zh) }).toEqual({ en: [], zh: [] });
});

// All files are spread into one dictionary, where the later of two equal keys would silently win.
test('no key is in two files of a language', async () => {
  const folder = join(__dirname, 'en');
  const areas = readdirSync(folder).filter((file) => file !== 'index.ts');
  const all = await Promise.all(
    areas.map(async (file) =>
      Object.values(await import(join(folder, file))).flatMap((texts) => Object.keys(texts as object)),
    ),
  );
  const seen = new Set<string>();
  expect(all.flat().filter((key) => seen.size === seen.add(key).size)).toEqual([]);
});
