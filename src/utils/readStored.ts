import { keyValue } from '../platform/keyValue';

/** The record kept under a key. A damaged one counts as none: nobody stays outside the app for it. */
export async function readStored<T>(key: string): Promise<T | undefined> {
  const text = await keyValue.get(key);
  try {
    return (text && JSON.parse(text)) || undefined;
  } catch {
    return undefined;
  }
}
