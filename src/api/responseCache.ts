import { deleteCachedResponses, persisted } from '../core/persisted';
import { quietQueue } from '../core/serialQueue';
import { rememberLogin } from './sameLogin';

/** The most characters of all cached responses together: a phone's key-value store holds a few million. */
const maxCharacters = 1_000_000;

const inTurn = quietQueue();

/**
 * Caches a response for times without a network. If there is no room left, removes the oldest ones. One that
 * is too large for the whole cache isn't stored.
 */
export function cacheResponse(key: string, response: unknown): Promise<void> {
  const assertSameLogin = rememberLogin();
  return inTurn(async () => {
    const { length: size } = JSON.stringify(response);
    if (size > maxCharacters) return;
    const stored = await persisted.cachedSizes.get();
    if (!stored) await deleteCachedResponses(); // earlier versions cached without a limit, and stored no sizes
    const others = (stored?.list ?? []).filter((one) => one.key !== key);
    const list = [{ key, size }, ...others];
    let left = maxCharacters;
    const staying = list.filter((one) => {
      left -= one.size;
      return left >= 0;
    });
    for (const one of list.slice(staying.length)) await persisted.cachedResponse(one.key).remove();
    assertSameLogin(); // a sign-out has deleted all cached responses, and nothing may be added after that
    await Promise.all([
      persisted.cachedSizes.trySet({ list: staying }),
      persisted.cachedResponse(key).trySet(response),
    ]);
  });
}
