import { ofMember } from '../../core/memory';
import { keyValue } from '../../platform/keyValue';

const { memory } = ofMember({ memory: new Map<string, string>() });

/**
 * Stored texts that lists compare themselves with while they are paged through. What `setStorage` writes counts
 * from the next `refreshCache` on: until then every page is compared with the same value.
 */
export const cacheUtil = {
  async refreshCache(key: string): Promise<string | null> {
    const value = await keyValue.get(key);
    if (value === null) memory.delete(key);
    else memory.set(key, value);
    return value;
  },
  getCache: (key: string): string | undefined => memory.get(key),
  setStorage: (key: string, value: string): Promise<void> => keyValue.set(key, value),
};
