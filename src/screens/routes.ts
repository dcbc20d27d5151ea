import type { ComponentType } from 'react';

/**
 * Each feature lists its pages in a `routes.ts` of its own folder; this module finds them all. The code of a page
 * loads when it is opened for the first time.
 */
export interface Page {
  // biome-ignore lint/suspicious/noExplicitAny: each page reads parameters of its own
  load(): Promise<{ default: ComponentType<any> }>;
  /** A page about another member or club is made anew, not filled with somebody else's data. */
  // biome-ignore lint/suspicious/noExplicitAny: as above
  id?(params: any): string | undefined;
  /** False: nobody leaves it by a swipe, unless whoever opens it says so with `gesturesEnabled`. */
  gestures?: false;
}
export type Pages = Record<string, Page>;

declare const require: {
  context(
    folder: string,
    deep: boolean,
    names: RegExp,
  ): { keys(): string[]; (key: string): { default: Pages } };
};

const found = require.context('.', true, /^\.\/.+\/routes\.ts$/);

export const pages: Pages = Object.assign({}, ...found.keys().map((key) => found(key).default));

// biome-ignore lint/suspicious/noExplicitAny: as above
const ready = new Map<string, ComponentType<any>>();

/** The page itself, once its code is there. */
export const readyPage = (name: string) => ready.get(name);

/** Brings a page's code before anybody asks for the page: it then opens at once. */
export async function preload(...names: string[]): Promise<void> {
  for (const name of names) {
    const page = await pages[name]?.load().catch(() => undefined); // opening it tries again
    if (page) ready.set(name, page.default);
  }
}
