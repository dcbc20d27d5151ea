import type { ComponentType } from 'react';
import type { TouristAuthType } from '../core/enums';
import { loadMembers } from '../core/members';
import type { Stack } from '../core/navigation';
import { idle } from '../utils/whenIdle';

/**
 * Each feature lists its pages in a `routes.ts` of its own folder, with what they are told; this module finds them
 * all. The code of a page loads when it is opened for the first time, or in an idle moment before.
 */
// biome-ignore lint/suspicious/noExplicitAny: each page is told something else
export interface Page<Params = any> {
  load?(): Promise<{ default: ComponentType<{ route: { params: Params }; answer(value: never): void }> }>;
  /** In place of `load`: it is shown before anybody is known, and there with the app itself. */
  // biome-ignore lint/suspicious/noExplicitAny: as above
  first?: ComponentType<any>;
  /** The stacks that hold it: none but the signed-in one, unless they are named. */
  stacks?: readonly Stack[];
  /** Whom it is about. About somebody else it is another page, never one that is filled anew. `null`: it is the same. */
  id?: ((params: Params) => string | undefined) | null;
  /** It is a page of the night: so is the wall that stands for it until its code is there. */
  dark?: boolean;
  /** False: nobody leaves it by a swipe. */
  gestures?: false;
  /** It ends in what only members may do: guests are told so in its place, before they fill it in. */
  guestsHear?: TouristAuthType;
}

type IdName = 'id' | `${string}${'Id' | 'ID' | '_id'}`;
type HasId<Params> = Params extends unknown ? (keyof Params & IdName extends never ? never : true) : never;

/** A page that is told an id says whom it is about. */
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

// biome-ignore lint/suspicious/noExplicitAny: as above
const ready = new Map<string, ComponentType<any>>();

/** The page itself, once its code is there. */
export const readyPage = (name: string) => pages[name].first ?? ready.get(name);

/** Brings a page's code, and what all but the first pages stand on. */
export async function loadPage(name: string): Promise<void> {
  if (readyPage(name)) return;
  const [page] = await Promise.all([pages[name].load!(), loadMembers()]);
  ready.set(name, page.default);
}

/** Brings the code of pages before anybody asks for them: they then open at once. */
export async function preload(...names: string[]): Promise<void> {
  for (const name of names) await loadPage(name).catch(() => {}); // opening it tries again
}

/** The same for all that only members see, each in a moment in which nobody needs the phone for anything else. */
export async function preloadAll(): Promise<void> {
  for (const [name, { stacks }] of Object.entries(pages)) {
    if (stacks || readyPage(name)) continue;
    await idle();
    await preload(name);
  }
}
