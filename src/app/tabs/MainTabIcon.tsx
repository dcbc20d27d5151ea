import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { CountBadge, Dot } from '../../components/Badge';
import { Picture, PictureInTurn } from '../../components/Picture';
import { W } from '../../components/theme';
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
      <CountBadge count={count} more={<Picture name="badgeMore" size={16} />} corner={[-4 * W, -8 * W]} />
      {count <= 0 && dot && <Dot testID="news" corner={[0, -2 * W]} />}
    </View>
  );
});
