import { mainTabs, NavigationType } from '../../core/navigation';
import type { PageName } from '../../core/ui';

/**
 * The rules of the signed-in stack, as pure functions from one navigation state to the next.
 *
 * They return `undefined` to leave an action to the navigation library, and `null` when nobody handles it.
 */
interface Route {
  key: string;
  name: string;
  params?: object;
  /** A time that is part of the page's React key: a new time remounts the page. */
  madeAt?: number;
  // biome-ignore lint/suspicious/noExplicitAny: the navigation library's own state of the tabs, handed on as it is
  state?: any;
}
export interface StackState {
  routes: Route[];
  index: number;
  routeNames: string[];
}
export interface StackAction {
  type: string;
  /** The key of the page that the action is about; by default the one in front. */
  source?: string;
  payload?: { key?: string; name?: string; params?: object; count?: number };
  params?: Record<string, unknown>;
  index?: number;
}

type Pages = (params: Record<string, unknown>) => [name: PageName, params?: object][];
const page =
  (name: PageName, withParams = false): Pages =>
  (params) => [[name, withParams ? params : undefined]];

/** Where each action that resets the navigation leads: to a tab, and to the pages above it. */
const resets: Partial<Record<string, { tab: number; above?: Pages }>> = {
  [NavigationType.Home]: { tab: 0 },
  [NavigationType.Message]: { tab: 1 },
  [NavigationType.Club]: { tab: 2 },
  [NavigationType.Discover]: { tab: 3 },
  [NavigationType.Profile]: { tab: 4 },
  [NavigationType.HomePage]: { tab: 0, above: page('HomePage', true) },
  [NavigationType.HomePageAndMyTaskScreen]: { tab: 0, above: page('MyTaskScreen', true) },
  [NavigationType.WorldChat]: { tab: 0, above: page('WorldChat') },
  [NavigationType.WorldQuestionResultScreen]: { tab: 0, above: page('WorldQuestionResultScreen', true) },
  [NavigationType.ChatMain]: { tab: 1, above: page('ChatMain', true) },
  [NavigationType.FriendRequestListScreen]: { tab: 1, above: page('FriendRequestListScreen') },
  [NavigationType.PartyChat]: { tab: 1, above: page('PartyChat', true) },
  [NavigationType.ClubmessageScreen]: { tab: 2, above: page('ClubmessageScreen') },
  [NavigationType.ClubMainScreen]: { tab: 2, above: page('ClubMainScreen', true) },
  [NavigationType.FirstCompleteClubSecretarySet]: {
    tab: 2,
    above: (params) => [
      ['ClubMainScreen', { type: params.clubType, club: { clubId: params.clubId } }],
      ['ClubSetting', { clubId: params.clubId, type: params.clubType }],
      ['ClubSecretaryScreen', params],
    ],
  },
  [NavigationType.RankTab]: { tab: 3, above: page('RankTab') },
  [NavigationType.DiscoverAndActivityDetailScreen]: { tab: 3, above: page('ActivityDetailScreen', true) },
  [NavigationType.PartyDetailScreen]: { tab: 3, above: page('PartyDetailScreen', true) },
  [NavigationType.PartyTabScreen]: { tab: 3, above: page('PartyTabScreen') },
  [NavigationType.AnimalsGameDailyScreen]: { tab: 3, above: page('AnimalsGameDailyScreen', true) },
  [NavigationType.EditProfileScreen]: { tab: 4, above: page('EditProfileScreen') },
  [NavigationType.NotificationListScreen]: { tab: 4, above: page('NotificationListScreen') },
  [NavigationType.InviteRecordScreen]: { tab: 4, above: page('InviteRecordScreen') },
  [NavigationType.InvitePrize]: { tab: 4, above: page('InvitePrize') },
  [NavigationType.GetAlipayScreen]: { tab: 4, above: page('GetAlipayScreen') },
  [NavigationType.UserIdentifyScreen]: { tab: 4, above: page('UserIdentifyScreen') },
  [NavigationType.MyPacketListScreen]: { tab: 4, above: page('MyPacketListScreen') },
  [NavigationType.InviterDetailScreen]: { tab: 4, above: page('InviterDetailScreen', true) },
};

/** The world wall stays mounted below the tabs, and so keeps its scroll position. */
const wall: Route = { key: 'WorldWallScreen', name: 'WorldWallScreen' };
const discover = 3;

/** The tabs as they are now, with another one selected. Their keys stay the same, so none is remounted. */
function rootAt(state: StackState, tab: number): Route {
  const root = state.routes.find((route) => route.name === 'Root') ?? { key: 'Root', name: 'Root' };
  const tabs = root.state;
  if (!tabs?.routes) return { ...root, params: { screen: mainTabs[tab] } };
  // With this history, the back key leads from every other tab to the first one.
  const history = (tab ? [0, tab] : [0]).map((i) => ({ type: 'route', key: tabs.routes[i].key }));
  return { ...root, params: undefined, state: { ...tabs, index: tab, history } };
}

/** A page that can be open several times has the time of its opening at the end of its key. */
const keyWithTime = /^(.*)_(\d{13})$/;
const doubleTap = 500;

/**
 * Whether `key` means the open page `known`. A key that ends with a time asks for a second page, unless both
 * times are so close that they come from a double tap.
 */
function isSamePage(known: string, key: string): boolean {
  const [, one = known, then] = keyWithTime.exec(known) ?? [];
  const [, other = key, now] = keyWithTime.exec(key) ?? [];
  return one === other && (!now || Number(now) - Number(then) < doubleTap);
}

/**
 * Returns the navigation state after an action. `keyOf` must return the key that `ui.open` gives to a page,
 * so that a page that is open already is found.
 */
export function stackRules(
  state: StackState,
  action: StackAction,
  keyOf = (name: string, _params?: object) => name,
): StackState | null | undefined {
  const to = (...routes: Route[]): StackState => ({ ...state, routes, index: routes.length - 1 });
  const find = (key: string) => state.routes.findLastIndex((route) => isSamePage(route.key, key));
  const { name = '', key = name, params, count = 1 } = action.payload ?? {};

  switch (action.type) {
    case 'GO_BACK':
    case 'POP': {
      const at = action.source ? state.routes.findIndex((route) => route.key === action.source) : state.index;
      if (at < 0) return state; // the page has been closed already
      const above = state.routes.slice(at + 1);
      const isBase = ({ name }: Route) => name === 'Root' || name === 'WorldWallScreen';
      const base = state.routes.slice(0, at + 1).findLastIndex(isBase);
      if (base < at) return to(...state.routes.slice(0, Math.max(at - count, base, 0) + 1), ...above);
      if (state.routes[at].name === 'Root') return null; // the tabs can't be closed: the app closes instead
      return to(wall, rootAt(state, discover), ...above);
    }

    case 'OPEN': {
      if (!state.routeNames.includes(name)) return undefined; // the page belongs to another stack
      if (key === 'WorldWallScreen')
        return to({ key: 'BlankScreen', name: 'BlankScreen' }, rootAt(state, discover), {
          key,
          name,
          params,
        });
      const at = find(key);
      if (at < 0) return to(...state.routes, { key, name, params });
      const found = state.routes[at];
      return to(...state.routes.slice(0, at), { ...found, params: params ?? found.params });
    }

    case NavigationType.AndroidBack:
      return to(rootAt(state, 0));
    case NavigationType.PopToTop:
      return to(wall, rootAt(state, action.index ?? 0));
  }

  const reset = resets[action.type];
  if (!reset) return undefined;
  const above = reset.above?.(action.params ?? {}) ?? [];
  // A page that is open already keeps its key and is remounted in place. Under a new key, the old page would
  // stay mounted until its closing animation ends, and then clean up data that the new page uses.
  const remounted = ([name, params]: (typeof above)[number]): Route => {
    const key = keyOf(name, params);
    return { key: state.routes[find(key)]?.key ?? key, name, params, madeAt: Date.now() };
  };
  return to(wall, rootAt(state, reset.tab), ...above.map(remounted));
}
