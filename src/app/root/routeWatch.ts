import type { NavigationState } from '@react-navigation/native';
import { runInAction } from 'mobx';
import { debugRecorder } from '../../core/debugRecorder';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';

type State = NavigationState | { index?: number; routes: { name: string; state?: State }[] } | undefined;

const active = (state: State) =>
  state?.routes[state.index ?? 0] as { name: string; state?: State } | undefined;

function deepest(state: State): string | undefined {
  let route = active(state);
  while (route?.state?.routes) route = active(route.state);
  return route?.name;
}

const noSnow = new Set(['ChatMain', 'ClubMainScreen', 'PartyChat', 'EditTaskScreen']);

/** The page on screen, as `ui.place()` returns it: another chat is another place. */
let place: string | undefined;
/** How many pages lie below the one on screen. */
let depth = 0;

export const isFirstPage = () => depth === 0;

/** Tells the stores which page is on screen; keyboard and sound end with the page they belong to. */
export function onNavigation(state: NavigationState | undefined): void {
  const page = deepest(state);
  if (!page || place === ui.place()) return;
  place = ui.place();
  eventConfig.emitStopAudioByForeceEvent();

  const top = active(state)!;
  const below = (top.state as NavigationState | undefined)?.index ?? 0;
  if (below < depth) ui.hideKeyboard(); // not when a page opens: the page may want the keyboard
  depth = below;
  const inApp = top.name === 'App';
  const tabs = inApp
    ? (top.state as NavigationState)?.routes?.find(({ name }) => name === 'Root')
    : undefined;

  const { appStore } = createStores();
  const tab = inApp ? (active(tabs?.state as State)?.name ?? 'Home') : undefined;
  runInAction(() => {
    appStore.setRoute(top.name, page);
    appStore.setMainTabRoute(tab);
    if (inApp || top.name === 'Auth') appStore.setBeenToAppRouteValue(inApp);
  });
  debugRecorder.setSnow(inApp && !noSnow.has(page));
}
