import { fields } from './fields';

type Kind = keyof typeof fields;

/** Far more than anybody writes; a name of megabytes would keep its page from opening. */
const longestText = 20_000;
/** No answer is built so deep; what reads or draws one isn't made for it. */
const deepest = 16;

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** No number or id is longer. One that was couldn't even be sent back in an address. */
const longestPlain = 1000;
const plain = (value: unknown) =>
  typeof value !== 'object' && String(value).length <= longestPlain ? value : undefined;

/** As texts, "0" would pass for a yes, and 4 likes and 1 more for 41. */
function number(value: unknown): unknown {
  if (typeof value === 'number') return value;
  const isWritten = typeof value === 'string' && /^-?\d{1,15}(\.\d+)?$/.test(value);
  return isWritten ? Number(value) : plain(value);
}

/** Which value counts for each kind, and as what. */
const kinds: { [K in Kind]: (value: unknown) => unknown } = {
  text: (value) =>
    typeof value === 'string' || typeof value === 'number' ? String(value).slice(0, longestText) : undefined,
  number,
  plain,
  record: (value) => (isRecord(value) ? value : undefined),
  rows: (value) => (Array.isArray(value) ? value.filter(isRecord) : undefined),
  list: (value) => (Array.isArray(value) ? value : undefined),
  any: (value) => value,
};

const kindOf = new Map(
  (Object.keys(fields) as Kind[]).flatMap((kind) =>
    fields[kind].flatMap((line) => line.split(' ')).map((name) => [name, kinds[kind]] as const),
  ),
);

/** Changes records where they are: almost always everything counts, and thousands of messages come at once. */
function read(value: unknown, depth: number): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (depth > deepest) return undefined;
  if (Array.isArray(value)) return value.filter((item) => item != null).map((item) => read(item, depth + 1));
  const record = value as Record<string, unknown>;
  for (const name in record) {
    const given = record[name];
    const kind = given === null ? undefined : kindOf.get(name);
    const known = name === '__proto__' ? undefined : read(kind ? kind(given) : given, depth + 1);
    if (known === undefined) delete record[name];
    else if (known !== given) record[name] = known;
  }
  return record;
}

/**
 * What the service sent, without what is of another kind than its name says: a record where a text should be would end
 * the page that draws it, and a list that is none whoever walks through it. To be called once, where it arrives.
 */
export const readable = <T>(received: T): T => read(received, 0) as T;
