import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  createNavigationContainerRef,
  createNavigatorFactory,
  NavigationContainer,
  type NavigationState,
  StackRouter,
  useIsFocused,
  useNavigationBuilder,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, type ReactElement, useEffect, useReducer, useState } from 'react';
import { LogBox, StyleSheet, View } from 'react-native';
import { Awaited } from '../../components/Awaited';
import { Guarded } from '../../components/Guarded';
import { Settling } from '../../components/Settling';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useComeback } from '../../components/useComeback';
import { mainTabs } from '../../core/navigation';
import { translate } from '../../i18n/translate';
import { type Page, pages, preload, readyPage } from '../../screens/routes';
import { MainTabBar } from '../tabs/MainTabBar';
import { tabNames } from '../tabs/tabNames';
import { answer, endWaiting } from './answers';
import { Blank } from './Blank';
import { Notice } from './Notice';
import { pagesBehind } from './pagesBehind';
import { type StackAction, type StackState, stackRules } from './rules';
import { stackOf, stacks } from './stacks';

// biome-ignore lint/suspicious/noExplicitAny: the library types a navigator by its routes; ours come from a table
type Loose = any;

export const navigation = createNavigationContainerRef<Record<string, object | undefined>>();

// The pages of a chat are told its store. Only who keeps the state of the navigation must mind.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/** Hands an action to our rules first, and what they leave to the library's own router. */
const withRules =
  (rules: (state: Loose, action: Loose) => object | null | undefined) => (original: Loose) => ({
    getStateForAction(state: Loose, action: Loose, options: Loose) {
      const next = rules(state, action);
      return next === undefined ? original.getStateForAction(state, action, options) : next;
    },
  });

const loaded = new Map<string, ComponentType<Loose>>();

/** A browser fetches a page's code when it is opened, and may be offline just then: the next try begins anew. */
function loadedOnce(name: string, page: Page): ComponentType<Loose> {
  const load = () =>
    page.load().catch((): { default: ComponentType<Loose> } => {
      loaded.delete(name);
      return { default: NotLoaded };
    });
  const known = loaded.get(name) ?? readyPage(name) ?? lazy(load);
  loaded.set(name, known);
  return known;
}

const NotLoaded = observer(({ again }: { again: () => void }) => {
  useComeback(true, again);
  return <Notice text={translate('networkUnconnected')} button={translate('tryAgain')} onPress={again} />;
});

/** A page that can't be drawn leaves the rest of the app as it is: the member goes back, or tries again. */
const notDrawn = (again: () => void, isTab: boolean) => (
  <Screen dark left={isTab ? null : undefined}>
    <Notice text={translate('pageNotShown')} button={translate('tryAgain')} onPress={again} />
  </Screen>
);

const nothing = {};

/** Every route's screen: its page is loaded when it is shown, and made anew when it is about somebody else. */
function PageScreen(props: Loose) {
  const { name, params = nothing } = props.route;
  const [, again] = useReducer((tries: number) => tries + 1, 0);
  const screen = useScreen();
  const [give] = useState(() => (value: unknown) => {
    answer(props.route.key, value);
    screen.close();
  });
  const page = pages[name];
  const Loaded = loadedOnce(name, page);
  return (
    <Guarded item={params} otherwise={(retry) => notDrawn(retry, name in tabNames)}>
      <Awaited fallback={<Blank />}>
        <Loaded key={page.id?.(params)} again={again} answer={give} route={{ params }} />
      </Awaited>
    </Guarded>
  );
}

const Tabs = createBottomTabNavigator();

/** The tabs behind the one in front stay drawn. Keys must not reach them: the feed of Home would never end. */
function TabPage({ children }: { children: ReactElement }) {
  return (
    <View style={styles.tab} {...{ inert: !useIsFocused() }}>
      {children}
    </View>
  );
}

function Root() {
  useEffect(() => {
    preload(...mainTabs); // the first touch on a tab then shows it at once
  }, []);
  return (
    <Tabs.Navigator
      tabBar={(props) => <MainTabBar {...props} />}
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
      screenOptions={{ headerShown: false, animation: 'none' }}
    >
      {mainTabs.map((name) => (
        <Tabs.Screen key={name} name={name} component={PageScreen} />
      ))}
    </Tabs.Navigator>
  );
}

const staysUnderSwipes = (name: string) => name === 'Root' || pages[name]?.gestures === false;
const onlyIfAllowed = ({ route }: Loose) => ({ gestureEnabled: route.params?.gesturesEnabled === true });

const appRules = withRules(stackRules);
const plainRules = withRules((state: StackState, action: StackAction) =>
  action.type === 'OPEN' ? stackRules(state, action) : undefined,
);

const navigators = Object.fromEntries(Object.keys(stacks).map((stack) => [stack, createStackNavigator()]));

/** In a browser, pages would otherwise grow with what they hold, and the window would scroll in their place. */
const asWindow = { flex: 1, minHeight: 0, overflow: 'hidden' } as const;

function StackPage({ children }: { children: ReactElement }) {
  const isFront = useIsFocused();
  return (
    <Settling still state={isFront} style={[styles.page, !isFront && pagesBehind.style]}>
      {children}
    </Settling>
  );
}

function PageStack({ stack }: { stack: string }) {
  const Stack = navigators[stack];
  return (
    <Stack.Navigator
      screenLayout={({ children }) => <StackPage>{children}</StackPage>}
      screenOptions={{
        headerShown: false,
        gestureEnabled: stack !== 'Register',
        cardStyle: asWindow,
        ...pagesBehind.screenOptions,
      }}
      UNSTABLE_router={stack === 'App' ? appRules : plainRules}
    >
      {stacks[stack].map((name) => (
        <Stack.Screen
          key={name}
          name={name}
          component={name === 'Root' ? Root : PageScreen}
          options={staysUnderSwipes(name) ? onlyIfAllowed : undefined}
        />
      ))}
    </Stack.Navigator>
  );
}

let switched = 0;

/** One stack at a time: a page that the stack on screen doesn't hold opens the one that does. */
function switchRules(state: NavigationState, action: StackAction): object | null | undefined {
  if (action.type !== 'OPEN') return undefined;
  const { name = '', params } = action.payload ?? {};
  const stack = stackOf(name);
  if (!stack) return null;
  const [first] = stacks[stack];
  // The first page is found again by its name.
  const page = stack === name ? { key: first, name: first } : { name, params };
  const inside = { routes: [page] };
  return { ...state, index: 0, routes: [{ key: `${stack}-${++switched}`, name: stack, state: inside }] };
}

function Switch({ children, initialRouteName }: Loose) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, {
    children,
    initialRouteName,
    UNSTABLE_router: withRules(switchRules),
  } as Loose);
  return <NavigationContent>{descriptors[state.routes[state.index].key].render()}</NavigationContent>;
}

const Top = createNavigatorFactory(Switch)() as Loose;
const stackScreens = Object.keys(stacks).map((name) => (
  <Top.Screen key={name} name={name}>
    {() => <PageStack stack={name} />}
  </Top.Screen>
));

export function Navigator(props: {
  onReady(): void;
  onStateChange(state: NavigationState | undefined): void;
}) {
  return (
    <NavigationContainer
      ref={navigation}
      documentTitle={{ enabled: false }}
      onReady={props.onReady}
      onStateChange={(state) => {
        endWaiting(state);
        props.onStateChange(state);
      }}
    >
      <Top.Navigator initialRouteName="ForceUpdateStack">{stackScreens}</Top.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 }, page: { flex: 1, minHeight: 0 } });
