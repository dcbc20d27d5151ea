/** The first Chinese character of each letter in the order of their sounds; no word begins with I, U or V. */
const firstOf = Object.entries({
  ...{
    A: '阿',
    B: '八',
    C: '嚓',
    D: '哒',
    E: '妸',
    F: '发',
    G: '旮',
    H: '哈',
    J: '讥',
    K: '咔',
    L: '垃',
    M: '痳',
  },
  ...{ N: '拏', O: '噢', P: '妑', Q: '七', R: '呥', S: '扨', T: '它', W: '穵', X: '夕', Y: '丫', Z: '帀' },
});
const bySound = new Intl.Collator('zh-Hans-CN');

/** The heading under which a name stands in an address book. */
export function initialOf(name: string): string {
  const first = name.trim().charAt(0).toUpperCase();
  if (/[A-Z]/.test(first)) return first;
  if (!/\p{Script=Han}/u.test(first)) return '#';
  return firstOf.findLast(([, character]) => bySound.compare(character, first) <= 0)?.[0] ?? '#';
}
