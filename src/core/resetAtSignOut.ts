/**
 * When a member signs out, everything in memory that belongs to her is reset, so that the next member finds
 * nothing of it. An object takes part when it is registered with `resetAtSignOut`; `app/boot` registers all
 * stores.
 */
import { isObservableMap, isObservableSet, runInAction } from 'mobx';

type Fields = Record<string, unknown>;

const resets: (() => void)[] = [];

/**
 * Registers an object, which is reset to its present state at every sign-out. Fields named in `ofPhone` stay.
 */
export function resetAtSignOut<Thing extends object>(
  thing: Thing,
  ofPhone: readonly (keyof Thing)[] = [],
): Thing {
  resets.push(resetOf(thing, ofPhone));
  return thing;
}

/** To be called when a member has signed out. */
export const resetMemberState = (): void =>
  runInAction(() => {
    for (const reset of resets) reset();
  });

/**
 * Returns a function that resets an object, and all objects in it, to the present state. Maps and sets become
 * empty.
 */
function resetOf(thing: object, ofPhone: readonly PropertyKey[] = []): () => void {
  if (Array.isArray(thing)) {
    const items = [...thing];
    return () => void thing.splice(0, thing.length, ...items);
  }
  if (thing instanceof Map || thing instanceof Set || isObservableMap(thing) || isObservableSet(thing))
    return () => thing.clear();
  const fields = thing as Fields;
  const stays = (name: string) => ofPhone.includes(name);
  const first = Object.entries(fields).filter(([name]) => !stays(name));
  const inside = first.flatMap(([, value]) => (value && typeof value === 'object' ? resetOf(value) : []));
  const known = Object.fromEntries(first);
  return () => {
    for (const name of Object.keys(fields))
      if (!stays(name) && typeof fields[name] !== 'function' && fields[name] !== known[name])
        fields[name] = known[name];
    for (const reset of inside) reset();
  };
}
