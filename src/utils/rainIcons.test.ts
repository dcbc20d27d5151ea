import { expect, test } from 'vitest';
import { iconsForAmount, iconsForWords } from './rainIcons';

const first = (icons: ReturnType<typeof iconsForWords>) => {
  const [icon] = icons;
  return icon && ('text' in icon ? icon.text : icon.picture);
};

test.each([
  ['HAPPY Birthday to you', '2026-06-01', '🎂'],
  ['I miss you', '2026-06-01', 'emojiStar'],
  ['merry christmas', '2026-12-25', '🎄'],
  ['merry christmas', '2026-12-26', undefined],
  ['新年好', '2027-01-01', 'emojiFirecracker'],
  ['新年好', '2027-03-01', undefined],
  ['福星高照', '2026-02-17', 'emojiStar'],
  ['福', '2026-02-16', 'emojiRedPacket'],
  ['福', '2026-02-26', undefined],
])('"%s" on %s rains %s', (said, day, icon) => {
  expect(first(iconsForWords(said, new Date(`${day}T12:00:00`)))).toBe(icon);
});

test.each([
  [666, '💰'],
  [66, undefined],
  ['8888', '💰'],
  [1314, '💖'],
  [5200, '💖'],
  [1000, undefined],
])('an amount of %s rains %s', (amount, icon) => {
  expect(first(iconsForAmount(amount))).toBe(icon);
});
