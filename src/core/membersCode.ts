import { observable, runInAction } from 'mobx';
import { memoizeAsync } from './memoizeAsync';

/**
 * The app comes in two parts. The first one shows the sign-in page and decides who may enter; the second one
 * holds all that only members need, most stores among it. A browser fetches the second part while the first
 * is already in use. It is there before the app knows who is signed in (`userInfo` of `SelfStore`), and
 * before any page of members opens.
 */
// biome-ignore lint/suspicious/noEmptyInterface: `app/members.ts` says what it holds
export interface Members {}

let members: Members;
const isLoaded = observable.box(false);
let load: () => Promise<Members>;

export function installMembersCode(how: typeof load): void {
  load = how;
}

export const loadMembersCode = memoizeAsync(async () => {
  members = await load();
  runInAction(() => isLoaded.set(true));
  return members;
});

/**
 * Whether the code that only members need has loaded. Pages that are shown before the sign-in observe it, and
 * render again when it has.
 */
export const hasMembersCode = (): boolean => isLoaded.get();

/**
 * Returns the code that only members need. Call it only once a member has signed in: before, it may not have
 * loaded.
 */
export const membersCode = (): Members => members;
