import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Screen } from '../../components/screen/Screen';
import { useWhileFront } from '../../components/screen/useScreen';
import { colors, Style, W } from '../../components/theme';
import { FileCacheType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { cachePicture } from '../../services/file/cachePicture';
import { ReddotType } from '../../services/reddot/ReddotType';
import { reddotCacheManager } from '../../services/reddot/reddotCacheManager';
import { RefreshState } from '../../stores/paging/PagedList';
import { preload } from '../routes';
import { bannerOf } from './banner';
import { CompetitionBanner } from './CompetitionBanner';
import { Entries } from './Entries';
import { type Champions, WorldRanking } from './WorldRanking';

/** The pages that open from the Discover tab. Their code is preloaded. */
const next = ['WorldWallScreen', 'PartyTabScreen', 'LifestyleMainScreen', 'Taskhall', 'RankTab'];

/** Takes the latest data about the next glamour prize from the cache, and preloads its pictures. */
function refreshStar() {
  const star = reddotCacheManager.getCache(ReddotType.CharismaticStar) ?? undefined;
  createStores().selfStore.setGlamourStarEntry(star);
  for (const url of [star?.Award?.avatar, star?.img]) cachePicture(url, FileCacheType.Common);
}

/**
 * The Discover tab, which leads to the world wall, parties, tasks and other pages. It preloads their lists.
 */
export default observer(function DiscoverScreen() {
  const { worldActivityStore, worldWallStore, rankListStore, offlinePartyTablistStore, lifestyleListStore } =
    createStores();
  const { top, bottom } = useSafeAreaInsets();
  const [champions, setChampions] = useState<Champions>();
  const [hasAnimals, setHasAnimals] = useState(false);

  useWhileFront(() => {
    worldActivityStore.getCompetitionInfo();
    worldActivityStore.checkClock();
    refreshStar();
    setChampions((known) => reddotCacheManager.getCache(ReddotType.RankingChampion) ?? known);
    setHasAnimals(reddotCacheManager.getCache(ReddotType.GuessSwitchs)?.is_off !== 1);
    preload(...next);
    rankListStore.preload();
    worldWallStore.getWorldWallList(RefreshState.PreLoad); // the wall opens with its first posts
    offlinePartyTablistStore.getPartyList('tab1', RefreshState.PreLoad);
    offlinePartyTablistStore.getPartyList('tab2', RefreshState.PreLoad);
    lifestyleListStore.preLoadLifestyle().catch(() => {});
  });

  const banner = bannerOf(worldActivityStore);
  return (
    <Screen header={null} dark={!!banner}>
      <View style={styles.page}>
        <ScrollView
          contentContainerStyle={{
            paddingTop: banner ? 0 : top,
            paddingBottom: 102 * W - Style.Constants.tabsBelow + bottom,
          }}
        >
          {banner && <CompetitionBanner banner={banner} />}
          <Text role="heading" style={styles.title}>
            {translate('discover')}
          </Text>
          <View style={styles.content}>
            <Entries hasAnimals={hasAnimals} />
            <WorldRanking champions={champions} />
          </View>
        </ScrollView>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  title: {
    marginTop: 30 * W,
    marginBottom: 12 * W,
    marginHorizontal: 30,
    fontSize: 22 * W,
    fontWeight: '700',
    color: colors.words,
  },
  content: { paddingHorizontal: 30 },
});
