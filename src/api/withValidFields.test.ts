import { readdirSync, readFileSync } from 'node:fs';
import { expect, expectTypeOf, test } from 'vitest';
import type { fields } from './fields';
import { withValidFields } from './withValidFields';

test.each<[string, unknown, unknown]>([
  ['a number in place of a text', { nickname: 7 }, { nickname: '7' }],
  ['texts in place of numbers', { income: '0', poolchange: '-12.50' }, { income: 0, poolchange: -12.5 }],
  ['a record in place of a text', { id: 1, nickname: { first: 'Ann' } }, { id: 1 }],
  ['a list in place of a number', { diamond: [5] }, {}],
  ['an id that is too long', { id: '7'.repeat(2000), type: 1 }, { type: 1 }],
  ['a text in place of a list', { list: 'none', total: 3 }, { total: 3 }],
  ['rows that are no records', { comments: [null, 'x', { id: 1 }] }, { comments: [{ id: 1 }] }],
  ['holes in a list of numbers', { list: [4, null, 5] }, { list: [4, 5] }],
  [
    'the fields inside an unknown record',
    { news: { user: { avatar: {}, vip: 2 } } },
    { news: { user: { vip: 2 } } },
  ],
  [
    'invisible signs that turn the words behind them round, but no emoji or Arabic letters',
    {
      name: 'Jazz\u202E Night\u2067',
      list: ['\u2066👩\u200D👩\u200D👧 ❤\uFE0F\u2069'],
      user: { nickname: '\u202Bليلى' },
    },
    { name: 'Jazz Night', list: ['👩\u200D👩\u200D👧 ❤\uFE0F'], user: { nickname: 'ليلى' } },
  ],
  ['null, which is a valid value', { city: null, sports: null }, { city: null, sports: null }],
])('a response is corrected: %s', (_, received, read) => expect(withValidFields(received)).toEqual(read));

test('a response can change no prototype, and loses what is nested too deeply or too long', () => {
  const read = withValidFields(JSON.parse('{"__proto__": {"vip": 9}, "constructor": 1}'));
  expect(Object.assign({}, read).vip).toBeUndefined();
  expect(withValidFields({ nickname: 'x'.repeat(9_000_000) }).nickname.length).toBeLessThan(100_000);
  let deep: unknown = 'ground';
  for (let level = 0; level < 100_000; level++) deep = { news: deep };
  expect(() => JSON.stringify(withValidFields(deep))).not.toThrow();
});

// ── Every field of a response is in `fields` ──────────────────────────────────────────────────────────────────

type Apis =
  | typeof import('./activityApi')
  | typeof import('./animalsGameApi')
  | typeof import('./appApi')
  | typeof import('./clubApi')
  | typeof import('./clubTaskApi')
  | typeof import('./competitionApi')
  | typeof import('./competitionLikeApi')
  | typeof import('./emojIconApi')
  | typeof import('./friendApi')
  | typeof import('./girlApi')
  | typeof import('./glamourStartApi')
  | typeof import('./inviteApi')
  | typeof import('./invitePrizeApi')
  | typeof import('./lifestyleApi')
  | typeof import('./partyApi')
  | typeof import('./personalTaskApi')
  | typeof import('./rechargeApi')
  | typeof import('./reddotApi')
  | typeof import('./trackApi')
  | typeof import('./translationApi')
  | typeof import('./uploadApi')
  | typeof import('./userApi')
  | typeof import('./withdrawApi')
  | typeof import('./worldChatApi')
  | typeof import('./worldQuestionApi')
  | typeof import('./worldWallApi');

type ResponseOf<Call> = Call extends (...given: never[]) => Promise<infer Response>
  ? unknown extends Response
    ? never
    : Response
  : never;
type ResponsesOf<Api> = Api extends object
  ? { [Name in keyof Api]: ResponseOf<Api[Name]> }[keyof Api]
  : never;
type Responses = Apis extends infer Module
  ? Module extends object
    ? ResponsesOf<Module[keyof Module]>
    : never
  : never;

type Deeper = [never, 0, 1, 2, 3, 4, 5];
/** A record and all records inside it. */
type Records<Value, Depth extends number = 6> = Depth extends 0
  ? never
  : Value extends readonly (infer Item)[]
    ? Records<Item, Depth>
    : Value extends object
      ? Value | { [Name in keyof Value]-?: Records<NonNullable<Value[Name]>, Deeper[Depth]> }[keyof Value]
      : never;

type KindOf<Value> = unknown extends Value
  ? 'any'
  : Value extends readonly (infer Item)[]
    ? Item extends object
      ? 'rows'
      : 'list'
    : Value extends string
      ? 'text'
      : Value extends object
        ? 'record'
        : Value extends number
          ? 'number'
          : 'plain';
type Typed<Value> = Value extends object
  ? {
      [Name in keyof Value & string]-?: string extends Name
        ? never
        : `${KindOf<NonNullable<Value[Name]>>} ${Name}`;
    }[keyof Value & string]
  : never;

type Words<Line> = Line extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : Line;
type Listed<Kind extends keyof typeof fields> = Words<(typeof fields)[Kind][number]>;
/**
 * All names in `fields`, each with the kinds of values that it may have in a response. A name under `any` may
 * have values of every kind.
 */
type Known =
  | `text ${Listed<'text' | 'plain' | 'any'>}`
  | 'text type' // listed under `number`, which also accepts the words that some responses have
  | `number ${Listed<'number' | 'plain' | 'any'>}`
  | `plain ${Listed<'plain' | 'any'>}`
  | `record ${Listed<'record' | 'any'>}`
  | `rows ${Listed<'rows' | 'list' | 'any'>}`
  | `list ${Listed<'list' | 'any'>}`
  | `any ${string}`;

type Missing = `"${Exclude<Typed<Records<Responses>>, Known>}" is missing in src/api/fields.ts`;

test('the list of fields agrees with the types of all responses', () => {
  ({}) as Missing satisfies never;
});

type NamesOf<Kind extends string> =
  Typed<Records<Responses>> extends infer One ? (One extends `${Kind} ${infer Name}` ? Name : never) : never;

test('a field that is always a number is listed as one', () => {
  expectTypeOf<Exclude<Listed<'plain'> & NamesOf<'number'>, NamesOf<'plain' | 'text'>>>().toBeNever();
});

test('the responses of every API file are compared with the list', () => {
  const compared = readFileSync(__filename, 'utf8').matchAll(/typeof import\('\.\/(\w+)'\)/g);
  const areas = readdirSync(__dirname).filter((file) => /^[a-z]\w*Api\.ts$/.test(file));
  expect([...compared].map(([, area]) => `${area}.ts`).sort()).toEqual(areas.sort());
});
