import type { Injected } from './types';

const page = globalThis as { corvida?: Partial<Injected> };

/**
 * Adds a function to the page's global object `corvida`. Tests and developers call these functions to
 * simulate in a browser what a phone's system does: `corvida.push({…})`, `corvida.appState('background')`.
 */
export function injectable<Name extends keyof Injected>(name: Name, simulate: Injected[Name]): void {
  page.corvida = { ...page.corvida, [name]: simulate };
}

/** The functions that `injectable` has added to the page; `undefined` before the first one. */
export const injected = () => page.corvida as Injected | undefined;
