import { observable } from 'mobx';

/** What only members see, from the moment at which its code is there. */
export const views = observable.box<typeof import('../memberViews') | undefined>(undefined, { deep: false });
