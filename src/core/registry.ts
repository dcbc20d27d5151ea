/**
 * Gives access to the application stores, for the stores themselves and all layers above; the layers below
 * have `session`. `app/boot.ts` and, for members, `app/members.ts` create the stores and say here what they
 * are. The constructor of a store finds only those that were created before it.
 */
import { type Session, session } from './session';

export type InstancesOf<Classes extends Record<string, new () => object>> = {
  [Name in keyof Classes]: InstanceType<Classes[Name]>;
};

// biome-ignore lint/suspicious/noEmptyInterface: `app/boot.ts` and `app/members.ts` say what it holds
export interface Stores {}

const stores = session as Stores satisfies Session;

/** Returns the stores that exist already; it creates none. */
export const createStores = (): Stores => stores;
