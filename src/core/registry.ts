/**
 * The one door to the application stores. This module imports types only, so that every layer may use it; the
 * stores are named and built by `app/boot.ts` and, for members, `app/members.ts`. While a store is constructed, only
 * those built before it are there.
 */
import type { FirstClasses } from '../app/boot';
import type { MemberClasses } from '../app/members';

type Classes = FirstClasses & MemberClasses;

export type Stores = { [Name in keyof Classes]: InstanceType<Classes[Name]> };

const stores = {} as Stores;

/** Hands out the stores that `boot.ts` has built; it creates none. */
export const createStores = (): Stores => stores;
