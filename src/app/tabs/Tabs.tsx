import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { preloadViews } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Style } from '../../components/theme';
import { useKeptFocus } from '../../components/useKeptFocus';
import { mainTabs } from '../../core/navigation';
import { preload, preloadAll } from '../../screens/routes';
import { after } from '../../utils/after';
import { PageScreen } from '../navigation/PageScreen';
import { MainTabBar } from './MainTabBar';

const Navigator = createBottomTabNavigator();

/**
 * Tabs behind the one in front stay mounted. `inert` keeps the keyboard's focus out of them: it would have to
 * pass through the whole feed of Home.
 */
function TabPage({ name, children }: { name: string; children: ReactElement }) {
  const isFront = useIsFocused();
  return (
    <View
      ref={useKeptFocus(isFront)}
      style={[styles.tab, name !== 'Home' && styles.aboveTabs]}
      inert={!isFront}
    >
      {children}
    </View>
  );
}

/**
 * The pictures that show a lost connection. A browser only loads a picture when it is rendered, so they are
 * rendered while the app is still online.
 */
const signs = ['loading_black_chat', 'loading_white_chat', 'warning_chat', 'gold_loading'] as const;
const OfflinePictures = memo(() => (
  <View style={styles.signs}>
    {signs.map((name) => (
      <Picture key={name} name={name} size={1} />
    ))}
  </View>
));

/** Milliseconds after which the requests that the app makes at its start are done. */
const untilCalm = 10_000;

export function Tabs() {
  useEffect(() => {
    preload(...mainTabs); // the first touch on a tab then shows it at once
    return after(untilCalm, async () => {
      await preloadViews();
      await preloadAll();
    });
  }, []);
  return (
    <Navigator.Navigator
      tabBar={(props) => (
        <>
          <OfflinePictures />
          <MainTabBar {...props} />
        </>
      )}
      screenLayout={({ route, children }) => <TabPage name={route.name}>{children}</TabPage>}
      screenOptions={{ headerShown: false, animation: 'none' }}
    >
      {mainTabs.map((name) => (
        <Navigator.Screen key={name} name={name} component={PageScreen} />
      ))}
    </Navigator.Navigator>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  aboveTabs: { marginBottom: Style.Constants.tabsBelow },
  signs: { display: 'none' },
});
