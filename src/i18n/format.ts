import { isolated } from './isolated';
import { thousands } from './thousands';

const placeholders = /\$\{(\w+)\}( (?:diamonds|likes|bets|username changes|members|seconds)\b)?/g;

type Value = string | number | null | undefined;

/**
 * Fills the placeholders of a text: `${nickname}` from one record, `${0}` and `${1}` from values in order.
 *
 * All in one pass, so that a value which itself looks like a placeholder (a nickname may) stays as typed.
 * Numbers are written like 1,000, and what they count is "1 diamond" or "2 diamonds". A named placeholder
 * without a value stays visible; a numbered one goes.
 */
export function format(text: string, values: Record<string, Value>): string;
export function format(text: string, ...values: Value[]): string;
export function format(text: string, ...values: (Value | Record<string, Value>)[]): string {
  if (!values.length) return text;
  const [first] = values;
  const named = values.length === 1 && typeof first === 'object' && first !== null;
  const source = (named ? first : values) as Record<string, Value>;
  return text.replace(placeholders, (placeholder, name: string, counted = '') => {
    const value = source[name];
    if (value === 1 && counted) return `1${counted.slice(0, -1)}`;
    if (value != null) return isolated(typeof value === 'number' ? thousands(value) : value) + counted;
    return !named && /^\d$/.test(name) ? counted : placeholder;
  });
}
