import type { ComponentType } from 'react';
import type { TouristAuthType } from '../core/enums';
import { loadMembersCode } from '../core/membersCode';
import type { Stack } from '../core/navigation';
import { idle } from '../utils/whenIdle';

/**
 * The registry of all pages. Each feature describes its pages in a `routes.ts` of its own folder; this module
 * collects them. A page's code is loaded when the page is opened for the first time, or earlier, while the
 * app is idle.
 */
// biome-ignore lint/suspicious/noExplicitAny: each page has its own params
export interface Page<Params = any> {
  load?(): Promise<{ default: ComponentType<{ route: { params: Params }; answer(value: never): void }> }>;
  /** The component of a page that is part of the first bundle. Such a page has no `load`. */
  // biome-ignore lint/suspicious/noExplicitAny: each page has its own params
  first?: ComponentType<any>;
  /** The navigation stacks that contain the page; by default only that of signed-in members. */
  stacks?: readonly Stack[];
  /**
   * Returns the id of what the page shows. Another id opens a new page instead of updating the open one;
   * `null` always reuses the open page.
   */
  id?: ((params: Params) => string | undefined) | null;
  /** The page has a dark background, and so has the placeholder that stands for it while its code loads. */
  dark?: boolean;
  /** `false` disables the swipe that goes back. */
  gestures?: false;
  /** The notice that guests see instead of the page, if they may not use it. */
  guestsHear?: TouristAuthType;
}

type IdName = 'id' | `${string}${'Id' | 'ID' | '_id'}`;
type HasId<Params> = Params extends unknown ? (keyof Params & IdName extends never ? never : true) : never;

/** The pages of a feature. Those with an id among their params must define `Page.id`. */
export type Pages<Routes> = {
  [Name in keyof Routes]: Page<Routes[Name]> &
    (true extends HasId<Routes[Name]> ? Required<Pick<Page<Routes[Name]>, 'id'>> : unknown);
};

declare const require: {
  context(
    folder: string,
    deep: boolean,
    names: RegExp,
  ): { keys(): string[]; (key: string): { default: Record<string, Page> } };
};

const found = require.context('.', true, /^\.\/.+\/routes\.ts$/);

export const pages: Record<string, Page> = Object.assign(
  {},
  ...found.keys().map((key) => found(key).default),
);

// biome-ignore lint/suspicious/noExplicitAny: each page has its own params
const loaded = new Map<string, ComponentType<any>>();

/** The page's component, or `undefined` while its code isn't loaded. */
export const readyPage = (name: string) => pages[name].first ?? loaded.get(name);

/** Loads a page's code and the members' stores, which all pages outside the first bundle need. */
export async function loadPage(name: string): Promise<void> {
  if (readyPage(name)) return;
  const [page] = await Promise.all([pages[name].load!(), loadMembersCode()]);
  loaded.set(name, page.default);
}

/** Loads the code of pages in advance, so that they open at once. Never rejects. */
export async function preload(...names: string[]): Promise<void> {
  for (const name of names) await loadPage(name).catch(() => {}); // opening the page tries again
}

/** Preloads all pages of signed-in members, one at a time, while the app is idle. */
export async function preloadAll(): Promise<void> {
  for (const [name, { stacks }] of Object.entries(pages)) {
    if (stacks || readyPage(name)) continue;
    await idle();
    await preload(name);
  }
}
