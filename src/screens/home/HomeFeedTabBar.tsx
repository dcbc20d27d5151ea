import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dot } from '../../components/Badge';
import { Picture, PictureInTurn, type PictureName } from '../../components/Picture';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { across, centred, colors, row, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { ActionSheetUtil } from '../../services/overlay/ActionSheetUtil';
import { type FeedTab, feedTabs } from '../../stores/home/HomeTabStore';

/** Each has its words drawn in both languages. */
const headings = {
  tab1: ['Nearest', 'home_header_nearest', 'home_header_nearestInactive'],
  tab2: ['recentActive', 'home_header_recentActive', 'home_header_recentInactive'],
  tab3: ['latestMembers', 'home_header_latestMembers', 'home_header_latestMembersInactive'],
} as const satisfies Record<FeedTab, [name: TextKey, active: PictureName, inactive: PictureName]>;

/** One heading with the room on both its sides. */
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

/** Lies over the cards: which feed, and whom it shows. `turned` runs from 0 to 2 with the feeds. */
export const HomeFeedTabBar = observer(({ turned }: { turned: Animated.Value }) => {
  const { homeTabStore } = createStores();
  const { currentTab, newFlag } = homeTabStore;
  const { top } = useSafeAreaInsets();
  const language = inChinese() ? '' : '_en';

  useScreen({ onFocus: () => homeTabStore.getHasNewGirl() });
  useEffect(() => {
    if (currentTab === 'tab3' && newFlag === '1') homeTabStore.setFlagNew('0');
  }, [homeTabStore, currentTab, newFlag]);

  return (
    <View style={[styles.bar, { top }]} pointerEvents="box-none">
      <View role="tablist" style={styles.tabs}>
        {feedTabs.map((tab) => {
          const [name, active, inactive] = headings[tab];
          const isActive = tab === currentTab;
          const isNew = tab === 'tab3' && newFlag === '1';
          const pictures: PictureName[] = [`${active}${language}`, `${inactive}${language}`];
          return (
            <Tap
              key={tab}
              role="tab"
              aria-selected={isActive}
              label={translate(name)}
              style={styles.tab}
              onPress={() => homeTabStore.setCurrentTab(tab)}
            >
              <PictureInTurn
                names={pictures}
                shown={pictures[isActive ? 0 : 1]}
                width={52 * W}
                height={30 * W}
              />
              {isNew && <Dot corner={[6, 8]} />}
            </Tap>
          );
        })}
        <Animated.View
          style={[styles.line, { transform: [{ translateX: Animated.multiply(turned, SLOT) }] }]}
        />
      </View>
      <Tap label={translate('chooseWhomToSee')} style={styles.filter} onPress={chooseGender}>
        <Picture name="icon_more" width={20 * W} height={18 * W} tint="rgba(255,255,255,0.85)" />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...across, height: 58 * W, alignItems: 'center' },
  tabs: { ...row, height: '100%' },
  tab: { ...centred, width: SLOT, height: 44 * W },
  line: {
    position: 'absolute',
    left: 20 * W,
    bottom: 9 * W,
    width: SLOT - 40 * W,
    height: 2,
    borderRadius: 1,
    backgroundColor: colors.gold,
  },
  filter: {
    ...centred,
    position: 'absolute',
    right: 8 * W,
    top: 7 * W,
    width: 44 * W,
    height: 44 * W,
  },
});
