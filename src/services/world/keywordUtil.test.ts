import { expect, test } from 'vitest';
import { keywordUtil } from './keywordUtil';

const first = ([icon]: ReturnType<typeof keywordUtil.packetAmountExtract>) =>
  icon && ('text' in icon ? icon.text : icon.picture);

test.each([
  ['HAPPY Birthday to you', '2026-06-01', 'happy birthday', '🎂'],
  ['I miss you', '2026-06-01', 'i miss you', 'emojiStar'],
  ['merry christmas', '2026-12-25', 'christmas', '🎄'],
  ['merry christmas', '2026-12-26', '', undefined],
  ['新年好', '2027-01-01', '新年', 'emojiFirecracker'],
  ['新年好', '2027-03-01', '', undefined],
  ['福星高照', '2024-02-08', '福星高照', 'emojiStar'],
  ['福', '2024-02-07', '', undefined],
  ['福', '2024-02-16', '福', 'emojiRedPacket'],
  ['福', '2024-02-17', '', undefined],
  ['福', '2026-02-15', '福', 'emojiRedPacket'],
])('"%s" on %s has the keyword "%s" and rains %s', (said, day, word, rain) => {
  const { keyword, icon } = keywordUtil.extract(said, new Date(`${day}T12:00:00`));
  expect([keyword, first(icon)]).toEqual([word, rain]);
});

test.each([
  [666, '💰'],
  [66, undefined],
  ['8888', '💰'],
  [1314, '💖'],
  [5200, '💖'],
  [1000, undefined],
])('an amount of %s rains %s', (amount, icon) => {
  expect(first(keywordUtil.packetAmountExtract(amount))).toBe(icon);
});
