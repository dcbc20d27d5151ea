import type { System } from '../phone';

type Scope = Record<string, unknown>;

/** Members that objects have in Node.js, but not in Hermes. */
const missing = {
  globalThis: ['Atomics', 'Iterator', 'SharedArrayBuffer', 'WebAssembly'],
  Array: ['fromAsync'],
  'Array.prototype': ['toSorted'],
  'Object.getPrototypeOf(Uint8Array.prototype)': ['toReversed', 'toSorted', 'with'],
  'Object.getPrototypeOf(Object.getPrototypeOf([].values()))':
    'drop every filter find flatMap forEach map reduce some take toArray'.split(' '),
  Object: ['groupBy'],
  Map: ['groupBy'],
  Promise: ['try'],
  Intl: 'DisplayNames DurationFormat ListFormat Locale PluralRules RelativeTimeFormat Segmenter'.split(' '),
  'Intl.DateTimeFormat.prototype': ['formatRange', 'formatRangeToParts'],
  'Intl.NumberFormat.prototype': ['formatRange', 'formatRangeToParts'],
};

/** Methods that Hermes lacks on iPhones, or whose results are wrong there. */
const missingOnIphones = {
  'Intl.DateTimeFormat.prototype': ['formatToParts'],
  'Intl.NumberFormat.prototype': ['formatToParts'],
};

/**
 * Removes from the app's globals what Hermes lacks. Regular expressions in the source are compiled with the
 * bundle; those that are made from strings at run time support neither `\p{…}` nor the flag `v`.
 */
export function likeHermes(run: (code: string) => unknown, system: System): void {
  for (const members of system === 'ios' ? [missing, missingOnIphones] : [missing])
    for (const [owner, names] of Object.entries(members))
      for (const name of names) delete (run(owner) as Scope)[name];

  const Real = run('RegExp') as RegExpConstructor;
  const check = (pattern: string | RegExp, flags = '') => {
    const text = typeof pattern === 'object' ? pattern.source : String(pattern);
    if (/\\p\{/i.test(text) || flags.includes('v'))
      throw new (run('SyntaxError') as SyntaxErrorConstructor)(`Invalid RegExp: ${text}`);
  };
  const Checked = new Proxy(Real, {
    apply(_, self, given: [string | RegExp, string?]) {
      check(...given);
      return Reflect.apply(Real, self, given);
    },
    construct(_, given: [string | RegExp, string?], made) {
      check(...given);
      return Reflect.construct(Real, given, made);
    },
  });
  Real.prototype.constructor = Checked;
  (run('globalThis') as Scope).RegExp = Checked;
}
