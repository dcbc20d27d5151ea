import { overlayUi } from '../components/overlay/overlayUi';
import { membersCode } from '../core/membersCode';
import { installUi, ui } from '../core/ui';
import { pages } from '../screens/routes';
import { answerOf, resolveClosedPages } from './navigation/answers';
import { navigation } from './navigation/Navigator';
import { keyOf } from './navigation/stacks';

/**
 * Passes `action` to the navigator. The keyboard is hidden before that, because the next page may open it
 * again.
 */
function go(action: object): void {
  ui.hideKeyboard();
  navigation.dispatch(action as never);
}

const keyAbove = (name: string, params?: object) => `${keyOf(name, params)}_${Date.now()}`;

function isRefusedToGuest(name: string): boolean {
  const { guestsHear } = pages[name] ?? {};
  return guestsHear !== undefined && membersCode().ConfirmUtil.showTouristAuthConfirm(guestsHear, true);
}

function openPage(key: string, name: string, params?: object): void {
  if (isRefusedToGuest(name)) return;
  const open = () => go({ type: 'OPEN', payload: { name, params, key } });
  if (navigation.isReady()) open();
  else navigation.addListener('ready', open);
}

/** Connects `ui`, through which logic reaches the screen, with the navigator and the overlay layer. */
export function installScreen(): void {
  installUi({
    ...overlayUi,
    open: (name, ...[params]) => openPage(keyOf(name, params), name, params),
    openAbove: (name, params) => openPage(keyAbove(name, params), name, params),
    choose(name, params) {
      const key = keyAbove(name, params);
      const answer = answerOf(key) as Promise<never>;
      openPage(key, name, params);
      resolveClosedPages(navigation.getRootState());
      return answer;
    },
    place() {
      const route = navigation.isReady() ? navigation.getCurrentRoute() : undefined;
      return route ? `${route.key} ${pages[route.name]?.id?.(route.params ?? {}) ?? ''}` : '';
    },
    reset: (type, ...[params]) => go({ type, params }),
  });
  if (__DEV__) {
    // Lets developers open a page from the browser's console: corvida.open("Gallery").
    const page = globalThis as { corvida?: object };
    page.corvida = { ...page.corvida, open: ui.open, show: ui.show };
  }
}
