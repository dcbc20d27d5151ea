import { observable, runInAction } from 'mobx';
import { memoizeAsync } from '../utils/memoizeAsync';

/**
 * The app comes in two parts. The first one shows the sign-in page and decides who may enter; the other one holds all
 * that only members need, most stores among it. A browser fetches it while the first is already in use. It is there
 * before the app knows who is signed in (`userInfo` of `SelfStore`), and before any page of members opens.
 */
// biome-ignore lint/suspicious/noEmptyInterface: `app/members.ts` says what it holds
export interface Members {}

let members: Members;
const isLoaded = observable.box(false);
let load: () => Promise<Members>;

export function installMembers(how: typeof load): void {
  load = how;
}

export const loadMembers = memoizeAsync(async () => {
  members = await load();
  runInAction(() => isLoaded.set(true));
  return members;
});

/**
 * Whether the second part has loaded. Pages that are shown before a member is known observe it, and render
 * what the second part brings as soon as it is there.
 */
export const hasMembers = (): boolean => isLoaded.get();

/** The second part, for code that runs only after a member is known. */
export const forMembers = (): Members => members;
