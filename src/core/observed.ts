import { action, computed, isComputedProp, isObservableProp, makeObservable, observableRef } from 'mobx';

/**
 * Makes an object observable; to be called in the constructor of its class. All fields are observed by
 * reference: their values are replaced, never changed in place. A field must begin with a value, if only
 * `undefined`: without one it doesn't exist yet. Getters are computed. `actions` names the methods that
 * change fields: observers react once such a method has ended.
 */
export function observed(thing: object, ...actions: string[]): void {
  const fields = Object.entries(thing)
    .filter(([name, value]) => typeof value !== 'function' && !isObservableProp(thing, name))
    .map(([name]) => [name, observableRef]);
  const getters = gettersOf(Object.getPrototypeOf(thing))
    .filter((name) => !isComputedProp(thing, name))
    .map((name) => [name, computed]);
  const methods = actions.map((name) => [name, action]);
  makeObservable(thing, Object.fromEntries([...fields, ...getters, ...methods]));
}

function gettersOf(kind: object): string[] {
  if (kind === Object.prototype) return [];
  const own = Object.entries(Object.getOwnPropertyDescriptors(kind));
  return [
    ...own.flatMap(([name, { get }]) => (get ? [name] : [])),
    ...gettersOf(Object.getPrototypeOf(kind)),
  ];
}
