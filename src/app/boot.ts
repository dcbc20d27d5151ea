/**
 * Builds the stores that are needed before anybody is signed in; `members.ts` builds the others. Nothing else
 * constructs a store.
 */

import { createStores, type InstancesOf, type Stores } from '../core/registry';
import { resetAtSignOut } from '../core/resetAtSignOut';
import { RenderStore } from '../stores/render/RenderStore';
import { AppStore } from '../stores/shell/AppStore';
import { SelfStore } from '../stores/shell/SelfStore';
import { AuthStore } from '../stores/signin/AuthStore';

/**
 * Fields of the stores that keep their values after a sign-out: they belong to the phone, to this run or to
 * the sign-in page. All other fields belong to the member and are reset when she signs out.
 */
export const ofPhone: { [Key in keyof Stores]?: (keyof Stores[Key])[] } = {
  appStore: [
    'runtimeEnv',
    'isSocketConnect',
    'connectedAt',
    'isNetConnect',
    'comebacks',
    'socket',
    'lastPing',
    'timeCorrect',
    'lang',
    'translation',
    'backendConfig',
    'localPackage',
    'registrationId',
    'rootRoute',
    'mainTabRoute',
    'previousMainTabRoute',
    'route',
    'isKeyboardShow',
    'appState',
    'realHeight',
    'authLocation',
    'authNotification',
  ],
  selfStore: ['idfa', 'lastLogout'],
  homeTabStore: ['hotTip'],
  authStore: ['codeArea'],
  bubbleStore: ['deviceHyphennateBubble'],
};

export const stores = createStores();

/**
 * Creates the stores in the order of `classes`: a constructor may use the stores that come before its own.
 */
export function build(classes: Record<string, new () => object>): void {
  for (const [key, Store] of Object.entries(classes))
    Object.assign(stores, { [key]: resetAtSignOut<object>(new Store(), ofPhone[key as keyof Stores] as []) });
}

const first = {
  appStore: AppStore,
  selfStore: SelfStore,
  authStore: AuthStore,
  renderStore: RenderStore,
};
type First = InstancesOf<typeof first>;
declare module '../core/registry' {
  interface Stores extends First {}
}
build(first);
