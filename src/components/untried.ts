import { useEffect, useState } from 'react';
import { observed } from '../core/observed';
import { persisted } from '../core/persisted';

/** Loads which features of `keys` the signed-in member has never used on this phone. */
export function useUntried(keys: string[]): Untried {
  const [untried] = useState(() => new Untried());
  // biome-ignore lint/correctness/useExhaustiveDependencies: `keys` are only loaded once, when the page opens
  useEffect(() => void untried.load(keys), [untried]);
  return untried;
}

/** The features that the signed-in member has never used on this phone. Pages mark them with a dot. */
export class Untried {
  private keys: ReadonlySet<string> = new Set();

  constructor() {
    observed(this, 'set');
  }

  private set(keys: string[]): void {
    this.keys = new Set(keys);
  }

  has = (key: string | undefined): boolean => key !== undefined && this.keys.has(key);

  /**
   * Loads which features have never been used, all at once: so their dots appear together. A feature counts
   * as used if its key can't be read.
   */
  async load(keys: string[]): Promise<void> {
    const isUsed = (key: string) => persisted.hasTried(key).read();
    const used = await Promise.all(keys.map((key) => isUsed(key).catch(() => true)));
    this.set(keys.filter((_, at) => !used[at]));
  }

  /**
   * Notes that the feature has been used, and only then removes its dot: a removed dot never comes back.
   * Never rejects.
   */
  async use(key: string | undefined): Promise<void> {
    if (!this.has(key)) return;
    try {
      await persisted.hasTried(key!).set(true);
      this.set([...this.keys].filter((other) => other !== key));
    } catch {
      // the storage is full: the dot stays
    }
  }
}
