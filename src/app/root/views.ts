import { observable } from 'mobx';

/** The module `memberViews`, once it has loaded. */
export const views = observable.box<typeof import('../memberViews') | undefined>(undefined, { deep: false });
