import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { move, useAnimatedValue } from '../../components/motion';
import { Style } from '../../components/theme';
import { createStores } from '../../core/registry';
import { feedTabs } from '../../stores/home/HomeTabStore';
import { HomeFeedTab } from './HomeFeedTab';
import { HomeFeedTabBar } from './HomeFeedTabBar';

const { windowWidth } = Style.Constants;

/** The three feeds side by side. Members change the feed with the bar above, not with a swipe. */
export const HomeFeed = observer(() => {
  const { currentTab } = createStores().homeTabStore;
  const shown = feedTabs.indexOf(currentTab);
  const turned = useAnimatedValue(shown);
  const [seen, setSeen] = useState([currentTab]);
  if (!seen.includes(currentTab)) setSeen([...seen, currentTab]);

  useEffect(() => move(turned, shown, 250), [turned, shown]);

  return (
    <View style={styles.feed}>
      <Animated.View
        style={[styles.row, { transform: [{ translateX: Animated.multiply(turned, -windowWidth) }] }]}
      >
        {feedTabs.map((tab) => (
          <View key={tab} style={styles.page} aria-hidden={tab !== currentTab} inert={tab !== currentTab}>
            {seen.includes(tab) && <HomeFeedTab tab={tab} />}
          </View>
        ))}
      </Animated.View>
      <HomeFeedTabBar turned={turned} />
    </View>
  );
});

const styles = StyleSheet.create({
  feed: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, width: feedTabs.length * windowWidth, flexDirection: 'row' },
  page: { width: windowWidth },
});
