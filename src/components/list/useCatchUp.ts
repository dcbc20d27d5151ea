import { useState } from 'react';
import { RefreshState } from '../../stores/paging/PagedList';
import { useAttempts } from '../useLoad';
import type { Paged } from './Paged';

/** Milliseconds after which the member must see that the list is still loading. */
const patience = 1000;

/**
 * Loads what is new in a list when the member comes back to it after a change that she made elsewhere. Returns
 * whether to show that it loads, which at first it does unseen.
 */
export function useCatchUp(paged: Paged<unknown> | undefined): boolean {
  const [isLate, setLate] = useState(false);
  useAttempts(async () => {
    if (!paged?.catchUp || !paged.pos) return;
    // Nobody may read "nothing yet" while the first row is on its way.
    if (!paged.list.length) return paged.load(RefreshState.FirstLoad);
    const late = setTimeout(() => setLate(true), patience);
    const isDone = await paged.catchUp();
    clearTimeout(late);
    setLate(false);
    if (!isDone) throw new Error('The list is outdated'); // loads again when the network is back
  }, [paged]);
  return isLate;
}
