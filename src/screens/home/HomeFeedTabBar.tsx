import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dot } from '../../components/Badge';
import { TabBar } from '../../components/controls/TabBar';
import { Picture, PictureInTurn, type PictureName } from '../../components/Picture';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { across, centred, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { ActionSheetUtil } from '../../services/overlay/ActionSheetUtil';
import { type FeedTab, feedTabs } from '../../stores/home/HomeTabStore';

/** The headings of the three feeds. They are pictures, in both languages. */
const headings = {
  tab1: ['Nearest', 'home_header_nearest', 'home_header_nearestInactive'],
  tab2: ['recentActive', 'home_header_recentActive', 'home_header_recentInactive'],
  tab3: ['latestMembers', 'home_header_latestMembers', 'home_header_latestMembersInactive'],
} as const satisfies Record<FeedTab, [name: TextKey, active: PictureName, inactive: PictureName]>;

/** The width of a heading with its margins. */
const SLOT = 74 * W;

const genders = [
  ['manOnly', '1'],
  ['womanOnly', '0'],
  ['manAndWoman', ''],
] as const;

function chooseGender() {
  const { homeTabStore } = createStores();
  ActionSheetUtil.showActionSheet({
    chosen: genders.findIndex(([, gender]) => gender === (homeTabStore.gender ?? '')),
    options: genders.map(([key]) => translate(key)),
    buttonIndex(index) {
      if (genders[index]) homeTabStore.chooseGender(genders[index][1]);
    },
  });
}

/**
 * The bar above the cards, which selects the feed and the gender shown. `turned` is the scroll position of
 * the feeds: 0 is the first, 2 the last.
 */
export const HomeFeedTabBar = observer(({ turned }: { turned: Animated.Value }) => {
  const { homeTabStore } = createStores();
  const { currentTab, newFlag } = homeTabStore;
  const { top } = useSafeAreaInsets();
  const language = inChinese() ? '' : '_en';

  useScreen({ onFocus: () => homeTabStore.getHasNewGirl() });
  useEffect(() => {
    if (currentTab === 'tab3' && newFlag) homeTabStore.clearNewFlag();
  }, [homeTabStore, currentTab, newFlag]);

  const tabs = feedTabs.map((tab) => {
    const [name, active, inactive] = headings[tab];
    const names: PictureName[] = [`${active}${language}`, `${inactive}${language}`];
    const shown = names[tab === currentTab ? 0 : 1];
    return {
      text: translate(name),
      view: <PictureInTurn names={names} shown={shown} width={52 * W} height={30 * W} />,
      badge: tab === 'tab3' && newFlag && <Dot />,
    };
  });
  return (
    <View style={[styles.bar, { top }]} pointerEvents="box-none">
      <TabBar
        tabs={tabs}
        active={feedTabs.indexOf(currentTab)}
        onChange={(index) => homeTabStore.setCurrentTab(feedTabs[index])}
        width={SLOT}
        line={SLOT - 40 * W}
        position={turned}
        style={styles.tabs}
      />
      <Tap label={translate('chooseWhomToSee')} style={styles.filter} onPress={chooseGender}>
        <Picture name="icon_more" width={20 * W} height={18 * W} tint="rgba(255,255,255,0.85)" />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...across, height: 58 * W, alignItems: 'center' },
  tabs: { marginTop: 7 * W },
  filter: {
    ...centred,
    position: 'absolute',
    right: 8 * W,
    top: 7 * W,
    width: 44 * W,
    height: 44 * W,
  },
});
