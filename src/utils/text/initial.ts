const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'; // no Chinese syllable begins with I, U or V
const firstOfLetter = [...'吖丷嚓咑妸发旮哈讥咔垃呣拏噢妑七呥仨他屲夕丫帀'];
let byPinyin: Intl.Collator | undefined;

/**
 * The letter under which a list files a name: "A" to "Z", of a Chinese name that of its pinyin, else "#".
 *
 * Every engine sorts Chinese by pinyin, so the first character of each letter is all that is needed here. Rare
 * characters with several readings may land under another one; a table of all readings would weigh 300 kB.
 */
export function initialOf(name: string): string {
  const [first = ''] = name.trimStart();
  if (/[a-z]/i.test(first)) return first.toUpperCase();
  if (!/\p{Script=Han}/u.test(first)) return '#';
  byPinyin ??= new Intl.Collator('zh-Hans-CN-u-co-pinyin');
  const at = firstOfLetter.findLastIndex((start) => byPinyin!.compare(start, first) <= 0);
  return letters[at] ?? '#';
}
