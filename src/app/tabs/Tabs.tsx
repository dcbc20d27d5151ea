import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { mainTabs } from '../../core/navigation';
import { preload } from '../../screens/routes';
import { PageScreen } from '../navigation/PageScreen';
import { MainTabBar } from './MainTabBar';

const Navigator = createBottomTabNavigator();

/** The tabs behind the one in front stay drawn. Keys must not reach them: the feed of Home would never end. */
function TabPage({ children }: { children: ReactElement }) {
  return (
    <View style={styles.tab} {...{ inert: !useIsFocused() }}>
      {children}
    </View>
  );
}

export function Tabs() {
  useEffect(() => {
    preload(...mainTabs); // the first touch on a tab then shows it at once
  }, []);
  return (
    <Navigator.Navigator
      tabBar={(props) => <MainTabBar {...props} />}
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
      screenOptions={{ headerShown: false, animation: 'none' }}
    >
      {mainTabs.map((name) => (
        <Navigator.Screen key={name} name={name} component={PageScreen} />
      ))}
    </Navigator.Navigator>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
