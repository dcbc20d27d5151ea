/**
 * Gives access to the application stores, for the stores themselves and all layers above; the layers below
 * have `session`. Only the types of the stores are imported here: `app/boot.ts` and, for members,
 * `app/members.ts` create them. The constructor of a store finds only those that were created before it.
 */
import type { FirstClasses } from '../app/boot';
import type { MemberClasses } from '../app/members';
import { type Session, session } from './session';

type Classes = FirstClasses & MemberClasses;

export type Stores = { [Name in keyof Classes]: InstanceType<Classes[Name]> };

const stores = session as Stores satisfies Session;

/** Returns the stores that exist already; it creates none. */
export const createStores = (): Stores => stores;
