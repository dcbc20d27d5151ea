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

/** Lies over the foot of the tab's page, and steps aside for the keyboard and for a member's page on Home. */
export const MainTabBar = observer(function MainTabBar({ state, navigation }: BottomTabBarProps) {
  const { bottom } = useSafeAreaInsets();
  const { appStore, homeTabStore } = createStores();
  if (appStore.isKeyboardShow || (homeTabStore.outIndex !== 0 && state.index === 0)) return null;

  const color = state.index === 0 ? 'rgba(30, 30, 30, 0.7)' : 'rgba(30, 30, 30, 0.9)';
  return (
    <View role="tablist" style={[styles.bar, { backgroundColor: color, paddingBottom: bottom }]}>
      {state.routes.map(({ key, name }, index) => {
        const tab = name as MainTab;
        const focused = state.index === index;
        const { count } = badgeOf(tab);
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={focused}
            aria-label={count > 0 ? `${translate(tabNames[tab])} (${count})` : translate(tabNames[tab])}
            style={styles.tab}
            onPress={() => navigation.navigate(name)}
          >
            <MainTabIcon tab={tab} focused={focused} />
          </Pressable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...across, bottom: 0, flexDirection: 'row' },
  tab: { ...centred, flex: 1, height: 50 * W },
});
