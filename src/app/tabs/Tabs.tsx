import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { preloadViews } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { mainTabs } from '../../core/navigation';
import { preload, preloadAll } from '../../screens/routes';
import { after } from '../../utils/after';
import { PageScreen } from '../navigation/PageScreen';
import { MainTabBar } from './MainTabBar';

const Navigator = createBottomTabNavigator();

/** The tabs behind the one in front stay drawn. Keys must not reach them: the feed of Home would never end. */
function TabPage({ children }: { children: ReactElement }) {
  return (
    <View style={styles.tab} inert={!useIsFocused()}>
      {children}
    </View>
  );
}

/** What says that the line is gone. A browser fetches pictures when they are drawn, and then couldn't any more. */
const signs = ['loading_black_chat', 'loading_white_chat', 'warning_chat', 'gold_loading'] as const;
const Signs = memo(() => (
  <View style={styles.signs}>
    {signs.map((name) => (
      <Picture key={name} name={name} size={1} />
    ))}
  </View>
));

/** By then, a start has all that it asks for. */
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
          <Signs />
          <MainTabBar {...props} />
        </>
      )}
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
      screenOptions={{ headerShown: false, animation: 'none' }}
    >
      {mainTabs.map((name) => (
        <Navigator.Screen key={name} name={name} component={PageScreen} />
      ))}
    </Navigator.Navigator>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 }, signs: { display: 'none' } });
