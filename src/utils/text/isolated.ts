const rightToLeft = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFE]/;
const [leftToRightMark, isolate, endOfIsolate] = ['\u200E', '\u2068', '\u2069'];

/**
 * Returns a name for use in a sentence. An Arabic or Hebrew one gets invisible marks: without them, a sentence
 * that begins with it is drawn from right to left as a whole, and digits behind it change places with it.
 */
export const isolated = (name: string): string =>
  rightToLeft.test(name) ? leftToRightMark + isolate + name + endOfIsolate : name;
