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
import { LogBox, StyleSheet } from 'react-native';
import { SwipesContext } from '../../components/screen/useScreen';
import { TouchGuard } from '../../components/TouchGuard';
import { useKeptFocus } from '../../components/useKeptFocus';
import { pages } from '../../screens/routes';
import { views } from '../root/views';
import { resolveClosedPages } from './answers';
import { isSeenThrough } from './PagePlaceholder';
import { PageScreen } from './PageScreen';
import { pagesBehind } from './pagesBehind';
import { type StackAction, type StackState, stackRules } from './rules';
import { keyOf, stackOf, stacks } from './stacks';

// biome-ignore lint/suspicious/noExplicitAny: the library types a navigator by its routes; the app's routes come from a table
type Loose = any;

export const navigation = createNavigationContainerRef<Record<string, object | undefined>>();

// Chat pages get their store as a param. The warning about that only matters to apps that save the navigation
// state.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

/**
 * Wraps the navigation library's router: the app's `rules` come first, and where they return `undefined`, the
 * router decides.
 */
const withRules =
  (rules: (state: Loose, action: Loose) => object | null | undefined) => (original: Loose) => ({
    getStateForAction(state: Loose, action: Loose, options: Loose) {
      const next = rules(state, action);
      return next === undefined ? original.getStateForAction(state, action, options) : next;
    },
  });

/**
 * Renders the tabs. Their code is in the chunk for members, which has loaded by the time this page is shown.
 */
const Root = () => {
  const { Tabs } = views.get()!;
  return <Tabs />;
};

const hasSwipes = (stack: string, name: string) =>
  stack !== 'Register' && name !== 'Root' && pages[name]?.gestures !== false;

const appRules = withRules((state: StackState, action: StackAction) => stackRules(state, action, keyOf));
const plainRules = withRules((state: StackState, action: StackAction) =>
  action.type === 'OPEN' ? stackRules(state, action) : undefined,
);

const navigators = Object.fromEntries(Object.keys(stacks).map((stack) => [stack, createStackNavigator()]));

/**
 * Keeps a page as high as the window: in a browser it would grow with its content, and the window would
 * scroll instead of the page. Transparent, so that the previous page shows through until the new one has
 * loaded.
 */
const asWindow = { flex: 1, minHeight: 0, overflow: 'hidden', backgroundColor: 'transparent' } as const;

const StackPage = observer(({ swipes, route, navigation, children }: Loose) => {
  const isFront = useIsFocused();
  const isSeen = isFront || isSeenThrough(navigation, route);
  const view = useKeptFocus(isFront);
  return (
    <TouchGuard ref={view} still state={isFront} style={[styles.page, !isSeen && pagesBehind.style]}>
      <SwipesContext value={swipes}>{children}</SwipesContext>
    </TouchGuard>
  );
});

function PageStack({ stack }: { stack: string }) {
  const Stack = navigators[stack];
  return (
    <Stack.Navigator
      screenLayout={({ route, navigation, children }) => (
        <StackPage swipes={hasSwipes(stack, route.name)} route={route} navigation={navigation}>
          {children}
        </StackPage>
      )}
      screenOptions={{
        headerShown: false,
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
          options={{ gestureEnabled: hasSwipes(stack, name) }}
        />
      ))}
    </Stack.Navigator>
  );
}

let switched = 0;

/** Only one stack of pages is mounted at a time. Opening a page of another stack switches to that stack. */
function switchRules(state: NavigationState, action: StackAction): object | null | undefined {
  if (action.type !== 'OPEN') return undefined;
  const { name = '', params } = action.payload ?? {};
  const stack = stackOf(name);
  if (!stack) return null;
  const [first] = stacks[stack];
  // The first page of a stack has its name as its key, so that later actions find the page.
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
        resolveClosedPages(state);
        props.onStateChange(state);
      }}
    >
      <Top.Navigator initialRouteName="ForceUpdateStack">{stackScreens}</Top.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, minHeight: 0 } });
