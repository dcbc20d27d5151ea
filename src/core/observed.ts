import { action, computed, isComputedProp, isObservableProp, makeObservable, observableRef } from 'mobx';

/**
 * Called in the constructor of a class that others watch. All its fields are observed, by reference: what they hold
 * is replaced, never changed in place. A field must begin with a value, if only `undefined`: else it isn't there yet.
 * Getters are computed. What one of the named methods changes, others see at once.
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
