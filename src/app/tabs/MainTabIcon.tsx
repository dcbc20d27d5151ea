import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture, PictureInTurn } from '../../components/Picture';
import { colors, type, W } from '../../components/theme';
import { config } from '../../core/config';
import type { MainTab } from '../../core/navigation';
import { AnimatedTabIcon } from './AnimatedTabIcon';
import { badgeOf } from './badges';

const icons: Record<MainTab, keyof typeof config.tabIcon> = {
  Home: 'home',
  Messages: 'chat',
  Club: 'club',
  Discover: 'discover',
  Profile: 'profile',
};

const most = 99;

/** A tab's picture, and over it a number, or a dot for news that can't be counted. */
export const MainTabIcon = observer(function MainTabIcon({
  tab,
  focused,
}: {
  tab: MainTab;
  focused: boolean;
}) {
  const { count, dot } = badgeOf(tab);
  const { active, inactive } = config.tabIcon[icons[tab]];
  return (
    <View>
      {config.animatedTabs ? (
        <AnimatedTabIcon tab={tab} />
      ) : (
        <PictureInTurn
          names={[active, inactive]}
          shown={focused ? active : inactive}
          size={tab === 'Club' ? 40 : 28}
        />
      )}
      {count > 0 && (
        <View style={styles.count}>
          {count > most ? <Picture name="badgeMore" size={16} /> : <Text style={styles.number}>{count}</Text>}
        </View>
      )}
      {count <= 0 && dot && <View testID="news" style={styles.dot} />}
    </View>
  );
});

const styles = StyleSheet.create({
  count: {
    position: 'absolute',
    top: -4 * W,
    right: -8 * W,
    minWidth: 16 * W,
    height: 16 * W,
    paddingHorizontal: 3 * W,
    borderRadius: 8 * W,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
  },
  number: { color: colors.nightWords, fontSize: type.tiny, lineHeight: 14 * W, fontWeight: '600' },
  dot: {
    position: 'absolute',
    top: 0,
    right: -2 * W,
    width: 8 * W,
    height: 8 * W,
    borderRadius: 4 * W,
    backgroundColor: colors.danger,
  },
});
