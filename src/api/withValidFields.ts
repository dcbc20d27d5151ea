import { withoutDirections } from '../i18n/isolated';
import { fields } from './fields';

type Kind = keyof typeof fields;

/**
 * Longer strings in responses are cut. Nobody writes that much, and with a name of megabytes, a page would
 * not open.
 */
const longestText = 20_000;
/** Values nested deeper are removed. The service sends none, and recursive code might run out of stack. */
const deepest = 16;

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The most characters of a number or an id: a longer one would not fit into a URL. */
const longestPlain = 1000;
const plain = (value: unknown) =>
  typeof value !== 'object' && String(value).length <= longestPlain ? value : undefined;

/** Converts numeric strings: as strings, "0" is truthy, and "4" + 1 is "41". */
function number(value: unknown): unknown {
  if (typeof value === 'number') return value;
  const isWritten = typeof value === 'string' && /^-?\d{1,15}(\.\d+)?$/.test(value);
  return isWritten ? Number(value) : plain(value);
}

/** Converts a value to the kind of its field, or returns `undefined` when it is of another kind. */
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

/**
 * Changes objects in place instead of copying them: thousands of messages may come at once, and almost all
 * are valid.
 */
function read(value: unknown, depth: number): unknown {
  if (typeof value === 'string') return withoutDirections(value);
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
 * Removes every field that isn't of the kind that `fields` names: an object where a string should be would
 * crash the page that renders it. Removes the signs in texts that would turn the sentences around them. To be
 * called once, where a response or an event arrives.
 */
export const withValidFields = <T>(received: T): T => read(received, 0) as T;
