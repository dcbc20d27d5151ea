import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PagedListView } from '../../components/list/PagedListView';
import { useAnimatedValue } from '../../components/motion';
import { Screen } from '../../components/screen/Screen';
import { type ScreenHandle, useScreen, useWhileFront } from '../../components/screen/useScreen';
import { colors, Style, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { translate } from '../../i18n/translate';
import { CompetitionStatus } from '../../models/competition';
import { RefreshState } from '../../stores/paging/PagedList';
import { CompetitionHeader } from './CompetitionHeader';
import { CompetitionNewPlay } from './CompetitionNewPlay';
import { CompetitionRankItem } from './CompetitionRankItem';
import { Introduction } from './Introduction';
import { LikesOfPage, useLikes } from './likes/useLikes';
import { MyPlace, myPlaceHeight } from './MyPlace';

/** The number of entries on the podium, which the list below leaves out. */
const onPodium = 3;

async function load(state: RefreshState): Promise<void> {
  const { worldActivityStore } = createStores();
  const { competitionInfo } = worldActivityStore;
  if (competitionInfo) await worldActivityStore.getCompetitionRankingList(state, competitionInfo.id);
}

const showRules = (page: ScreenHandle) =>
  page.open((close) => <CompetitionNewPlay clickCallBack={close} />, {
    kind: 'pop',
    backdrop: 0.4,
    backdropColor: colors.page,
  });

/** Shows the rules of the competition automatically, once per member. */
async function showRulesOnce(page: ScreenHandle): Promise<void> {
  if (await persisted.hasSeenCompetitionRules().get()) return;
  await persisted.hasSeenCompetitionRules().trySet(true);
  if (page.isFront()) showRules(page);
}

/** The page of the current video competition: the rules, how to take part, and the ranking. */
export default observer(function WorldActivityScreen() {
  const { worldActivityStore: store } = createStores();
  const page = useScreen();
  const { bottom } = useSafeAreaInsets();
  const scrolled = useAnimatedValue();
  const likes = useLikes({ onLiked: store.updateThisDiamonds, again: true });

  useWhileFront(() => {
    store.getCompetitionInfo(false);
    store.checkClock();
    load(RefreshState.HeaderRefreshing);
  });
  const refresh = () => page.isFront() && load(RefreshState.HeaderRefreshing);
  useChange(store, 'leader', refresh);
  useChange(store, 'isCompetitionEnd', refresh);
  useChange(store, 'competitionInfo', (now, before) => !sameId(now?.id, before?.id) && refresh());
  useEffect(() => {
    showRulesOnce(page).catch(() => {});
    return () => store.clearShowList();
  }, [page, store]);

  const list = store.showList.slice(onPodium);
  const isOver = store.isCompetitionEnd === CompetitionStatus.Over;
  return (
    <Screen dark title={translate(isOver ? 'activityEnd' : 'videoCompetitionIsOn')} header={null}>
      <LikesOfPage value={likes}>
        <PagedListView
          paged={{ list, refreshState: store.refreshState, pos: store.ranking.pos, load }}
          Row={CompetitionRankItem}
          keyOf={({ submit_id }) => submit_id}
          pull={false}
          footerTexts={{ noMoreData: '' }}
          onEndReachedThreshold={0.8}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => {
            scrolled.setValue(nativeEvent.contentOffset.y);
            likes.moveOn();
          }}
          ListHeaderComponent={<Introduction onRules={() => showRules(page)} onEntered={load} />}
          contentContainerStyle={{
            paddingBottom: bottom + (store.myRankInfo && !Style.Constants.scrollBar ? myPlaceHeight : 24 * W),
          }}
        />
        <View style={styles.bar} pointerEvents="box-none">
          <CompetitionHeader scrolled={scrolled} />
        </View>
        <MyPlace />
      </LikesOfPage>
    </Screen>
  );
});

const styles = StyleSheet.create({ bar: { position: 'absolute', top: 0, left: 0, right: 0 } });
