/**
 * Nothing of one member is left for the next. What remembers something of the signed-in member is begun with
 * `ofMember`, and is as it began when she leaves; the stores are, each and all, by `app/boot`.
 */
import { isObservableMap, isObservableSet, runInAction } from 'mobx';

type Fields = Record<string, unknown>;

const begins: (() => void)[] = [];

/** Fields named in `ofPhone` stay. */
export function ofMember<Thing extends object>(thing: Thing, ofPhone: readonly (keyof Thing)[] = []): Thing {
  begins.push(remembered(thing, ofPhone));
  return thing;
}

/** The member has signed out. */
export const forgetMember = (): void =>
  runInAction(() => {
    for (const begin of begins) begin();
  });

/** Answers how to make a thing what it is now, with everything in it. */
function remembered(thing: object, ofPhone: readonly PropertyKey[] = []): () => void {
  if (Array.isArray(thing)) {
    const items = [...thing];
    return () => void thing.splice(0, thing.length, ...items);
  }
  if (thing instanceof Map || thing instanceof Set || isObservableMap(thing) || isObservableSet(thing))
    return () => thing.clear();
  const fields = thing as Fields;
  const stays = (name: string) => ofPhone.includes(name);
  const first = Object.entries(fields).filter(([name]) => !stays(name));
  const inside = first.flatMap(([, value]) => (value && typeof value === 'object' ? remembered(value) : []));
  const known = Object.fromEntries(first);
  return () => {
    for (const name of Object.keys(fields))
      if (!stays(name) && typeof fields[name] !== 'function' && fields[name] !== known[name])
        fields[name] = known[name];
    for (const begin of inside) begin();
  };
}
