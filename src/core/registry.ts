/**
 * The one door to the application stores, for the stores themselves and all above; the layers below have `session`.
 * Of the stores it imports the types only: `app/boot.ts` and, for members, `app/members.ts` build them. While a store
 * is constructed, only those built before it are there.
 */
import type { FirstClasses } from '../app/boot';
import type { MemberClasses } from '../app/members';
import { type Session, session } from './session';

type Classes = FirstClasses & MemberClasses;

export type Stores = { [Name in keyof Classes]: InstanceType<Classes[Name]> };

const stores = session as Stores satisfies Session;

/** Hands out the stores that `boot.ts` has built; it creates none. */
export const createStores = (): Stores => stores;
