const rightToLeft = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFE]/;
const [leftToRightMark, isolate, endOfIsolate] = ['\u200E', '\u2068', '\u2069'];

/** Invisible signs that set the direction of all text behind them, also of the app's own words. */
const directions = /[\u202A-\u202E\u2066-\u2069]/g;

/** For texts that come from outside. The letters alone tell in which direction a text is read. */
export const withoutDirections = (text: string): string => text.replace(directions, '');

/**
 * Names that phones have stored may still hold such signs. Isolates that end within the name stay: they are
 * the app's own, around a name inside this one.
 */
function closed(name: string): string {
  let open = 0;
  const text = name.replace(directions, (sign) => {
    if (sign < '\u2066' || (sign === endOfIsolate && !open)) return '';
    open += sign === endOfIsolate ? -1 : 1;
    return sign;
  });
  return text + endOfIsolate.repeat(open);
}

/**
 * Returns a name for use in a sentence. An Arabic or Hebrew one gets invisible marks: without them, a sentence
 * that begins with it is drawn from right to left as a whole, and digits behind it change places with it.
 */
export function isolated(name: string): string {
  const text = closed(name);
  return rightToLeft.test(text) ? leftToRightMark + isolate + text + endOfIsolate : text;
}
