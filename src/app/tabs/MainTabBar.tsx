import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { across, centred, W } from '../../components/theme';
import type { MainTab } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { badgeOf } from './badges';
import { MainTabIcon } from './MainTabIcon';
import { tabNames } from './tabNames';

/**
 * The tab bar lies over the lower end of the tab's page. It is hidden while the keyboard is open, and while
 * Home shows a member's page.
 */
export const MainTabBar = observer(function MainTabBar({ state, navigation }: BottomTabBarProps) {
  const { bottom } = useSafeAreaInsets();
  const { appStore, homeTabStore } = createStores();
  if (appStore.isKeyboardShow || (homeTabStore.outIndex !== 0 && state.index === 0)) return null;

  const color = state.index === 0 ? 'rgba(30, 30, 30, 0.7)' : 'rgba(30, 30, 30, 0.9)';
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: color, paddingBottom: bottom }]}>
      {state.routes.map(({ key, name }, index) => (
        <TabButton key={key} tab={name as MainTab} focused={state.index === index} navigation={navigation} />
      ))}
    </View>
  );
});

interface TabButtonProps extends Pick<BottomTabBarProps, 'navigation'> {
  tab: MainTab;
  focused: boolean;
}

const TabButton = observer(({ tab, focused, navigation }: TabButtonProps) => {
  const { count } = badgeOf(tab);
  const name = translate(tabNames[tab]);
  return (
    <Pressable
      role="tab"
      aria-selected={focused}
      aria-label={count > 0 ? `${name} (${count})` : name}
      style={styles.tab}
      onPress={() => navigation.navigate(tab)}
    >
      <MainTabIcon tab={tab} focused={focused} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  bar: { ...across, bottom: 0, flexDirection: 'row' },
  tab: { ...centred, flex: 1, height: 50 * W },
});
