import { deleteCachedResponses, persisted } from '../core/persisted';
import { quietQueue } from '../utils/serialQueue';

/** The most characters of all cached responses together: a phone's key-value store holds a few million. */
const maxCharacters = 1_000_000;

const inTurn = quietQueue();

/** Caches a response for times without a network. If there is no room left, removes the oldest ones. */
export const cacheResponse = (key: string, response: unknown): Promise<void> =>
  inTurn(async () => {
    const stored = await persisted.cachedSizes.get();
    if (!stored) await deleteCachedResponses(); // earlier versions cached without a limit, and stored no sizes
    const others = (stored?.list ?? []).filter((one) => one.key !== key);
    const list = [{ key, size: JSON.stringify(response).length }, ...others];
    let left = maxCharacters;
    const staying = list.filter(({ size }) => {
      left -= size;
      return left >= 0;
    });
    for (const one of list.slice(staying.length)) await persisted.cachedResponse(one.key).remove();
    await persisted.cachedSizes.trySet({ list: staying });
    if (staying.length) await persisted.cachedResponse(key).trySet(response);
  });
