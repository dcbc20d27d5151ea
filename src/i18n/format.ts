import { thousands } from '../utils/money';
import { isolated } from '../utils/text/isolated';

type Value = string | number | null | undefined;

/**
 * Fills the placeholders of a text: `${nickname}` from one record, `${0}` and `${1}` from values in order.
 *
 * All in one pass, so that a value which itself looks like a placeholder (a nickname may) stays as typed.
 * Numbers are written like 1,000. A named placeholder without a value stays visible; a numbered one goes.
 */
export function format(text: string, values: Record<string, Value>): string;
export function format(text: string, ...values: Value[]): string;
export function format(text: string, ...values: (Value | Record<string, Value>)[]): string {
  if (!values.length) return text;
  const [first] = values;
  const named = values.length === 1 && typeof first === 'object' && first !== null;
  const source = (named ? first : values) as Record<string, Value>;
  return text.replace(/\$\{(\w+)\}/g, (placeholder, name: string) => {
    const value = source[name];
    if (value != null) return isolated(typeof value === 'number' ? thousands(value) : value);
    return !named && /^\d$/.test(name) ? '' : placeholder;
  });
}
