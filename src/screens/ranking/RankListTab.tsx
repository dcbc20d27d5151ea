import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RefreshLayout } from '../../components/list/RefreshLayout';
import { safeRow } from '../../components/list/RowList';
import { Waiting } from '../../components/list/Waiting';
import { LocalPicture } from '../../components/Picture';
import { PageScroll } from '../../components/screen/TickerRoom';
import { colors, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import type { RankTab } from '../../stores/competition/RankListStore';
import { RefreshState } from '../../stores/paging/PagedList';
import { RankTile, sizes } from './RankTile';

const waits = [RefreshState.FirstLoad, RefreshState.PreLoad, RefreshState.Failure];
/**
 * The number of tiles per column that are rendered above and below the visible area. The others are replaced
 * by empty space.
 */
const near = 8;

/**
 * A ranking: the first place over the whole width, the others in two columns, one a little lower than the
 * other. `platform/focus` takes each column for a list, by the index of its rows.
 */
export const RankListTab = observer(({ tab }: { tab: RankTab }) => {
  const { rankListStore } = createStores();
  const { list, refreshState } = rankListStore.results[tab];
  const { bottom } = useSafeAreaInsets();
  const [top, setTop] = useState(0);
  const load = (state: RefreshState) => rankListStore.getRankList(tab, state);
  useLoad(() => load(RefreshState.FirstLoad));

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = (nativeEvent.contentOffset.y - sizes.card.height) / (sizes.tile.height + sizes.gap);
    // Rerender only after a few tiles, to keep scrolling smooth.
    if (Math.abs(at - top) >= 3) setTop(Math.round(at));
  };

  const [first, ...others] = list;
  const column = (side: 0 | 1) =>
    others
      .map((row, index) => ({ row, place: index + 2 }))
      .filter((_, index) => index % 2 === side)
      .map(({ row, place }, at) =>
        Math.abs(at - top) < near ? (
          safeRow(row, row.user_id, () => (
            <View dataSet={{ index: String(place) }}>
              <RankTile row={row} place={place} />
            </View>
          ))
        ) : (
          <View key={row.user_id} style={sizes.tile} />
        ),
      );

  return (
    <PageScroll
      style={styles.page}
      contentContainerStyle={{ paddingBottom: bottom + 16 * W }}
      scrollEventThrottle={100}
      onScroll={onScroll}
      refreshControl={
        <RefreshLayout
          refreshing={refreshState === RefreshState.HeaderRefreshing}
          onRefresh={() => load(RefreshState.HeaderRefreshing)}
        />
      }
    >
      {first && safeRow(first, 'first', () => <RankTile row={first} place={1} />)}
      {!first && waits.includes(refreshState) ? (
        <Waiting
          dark
          failure={refreshState === RefreshState.Failure}
          onRetry={() => load(RefreshState.FirstLoad)}
        />
      ) : (
        <View style={styles.columns}>
          <View style={styles.column}>
            {column(0)}
            <LocalPicture
              name={tab === 'tab1' ? 'glamour_bottom_desc' : 'fortune_bottom_desc'}
              width={sizes.tile.width}
            />
          </View>
          <View style={styles.column}>
            <LocalPicture name="rank_top_desc" width={sizes.tile.width} />
            {column(1)}
          </View>
        </View>
      )}
    </PageScroll>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.night },
  columns: { flexDirection: 'row', justifyContent: 'center', columnGap: sizes.gap, marginTop: sizes.gap },
  column: { rowGap: sizes.gap },
});
