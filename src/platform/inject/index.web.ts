import type { Injected } from './types';

const page = globalThis as { corvida?: Partial<Injected> };

/**
 * What a phone's system does to an app, done from the browser's console, by a test or on the page for
 * developers: `corvida.push({…})`, `corvida.appState('background')`. Each capability adds its own entry.
 */
export function injectable<Name extends keyof Injected>(name: Name, happen: Injected[Name]): void {
  page.corvida = { ...page.corvida, [name]: happen };
}

/** The functions that `injectable` has added to the page; `undefined` before the first one. */
export const injected = () => page.corvida as Injected | undefined;
