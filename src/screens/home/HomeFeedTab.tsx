import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { StrangerInfo } from '../../api/girlApi';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { useWheelTurn } from '../../components/list/useWheelTurn';
import { tickerHeight } from '../../components/screen/TickerRoom';
import { useScreen } from '../../components/screen/useScreen';
import { colors, Style, W } from '../../components/theme';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { type FeedTab, feedTabs } from '../../stores/home/HomeTabStore';
import { RefreshState } from '../../stores/paging/PagedList';
import { CardFrame, CardPicture, type CardProps } from './CardFrame';
import { FilmCard } from './FilmCard';
import { cardAfterDrag, type DragPoint } from './snapping';

const { isAndroid, isIphoneX } = Style.Constants;

/** Makes browsers snap to the cards. Phones ignore this style. */
const snapping = { style: { scrollSnapType: 'y mandatory' } };
/**
 * The states in which the list's footer shows a text. Only then may browsers snap to the footer: they would
 * keep an empty footer in view when new cards are appended.
 */
const footerStates = new Set([RefreshState.Failure, RefreshState.NoMoreData]);
const snapsAtEnd = { scrollSnapAlign: 'end' } as const;

/** The card of one member, as large as the window: a video or a picture. */
const HomeFeedCard = (props: CardProps) =>
  props.card.certify_video?.video ? (
    <FilmCard {...props} />
  ) : (
    <CardFrame {...props} picture={<CardPicture uri={props.card.avatar} />} />
  );

type CardRow = ComponentType<{ item: StrangerInfo; index: number }>;
const rows = Object.fromEntries(
  feedTabs.map((tab): [FeedTab, CardRow] => [
    tab,
    observer(({ item, index }) => <HomeFeedCard tab={tab} card={item} index={index} />),
  ]),
) as Record<FeedTab, CardRow>;

const pointOf = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): DragPoint => ({
  offset: nativeEvent.contentOffset.y,
  time: monotonicNow(),
});

/** Cards one below the other, each as high as the window: a drag turns to the next. */
export const HomeFeedTab = observer(({ tab }: { tab: FeedTab }) => {
  const { homeTabStore, appStore } = createStores();
  const feed = homeTabStore.result[tab];
  const { realHeight } = appStore;
  const { top, bottom } = useSafeAreaInsets();
  const list = useRef<FlashListRef<StrangerInfo>>(null);
  const drag = useRef<DragPoint>({ offset: 0, time: 0 });

  useWheelTurn(list, realHeight);
  useEffect(() => {
    feed.view = { scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: false }) };
    return () => {
      feed.view = null;
    };
  }, [feed]);

  // Scrolls back to the current card when the page is shown again: a hidden list loses its scroll position.
  useScreen({
    onFocus: () => list.current?.scrollToOffset({ offset: feed.index * realHeight, animated: false }),
  });

  const settle = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { length } = feed.paged.list;
    if (!length) return;
    const index = cardAfterDrag(feed.index, length, realHeight, drag.current, pointOf(event));
    list.current?.scrollToOffset({ offset: index * realHeight, animated: true });
  };

  return (
    <PagedListView
      ref={list}
      paged={feed.paged}
      catchesUp={false} // she would lose the card that she has opened
      Row={rows[tab]}
      keyOf={(card) => card.user_id}
      onFocusRow={(card) => feed.focus(card.user_id)}
      refreshTriggerDistance={(isIphoneX ? 140 : 130) * W}
      progressViewOffset={top + 50 * W} // below the headings
      empty={<EmptyList dark type={EmptyListIconType.People} text={translate('noMoreStrangers')} />}
      style={styles.list}
      overrideProps={snapping}
      showsVerticalScrollIndicator={false}
      snapToInterval={realHeight}
      disableIntervalMomentum
      decelerationRate="fast"
      onScrollBeginDrag={(event) => {
        drag.current = pointOf(event);
      }}
      onScrollEndDrag={isAndroid ? settle : undefined}
      maintainVisibleContentPosition={{ disabled: true }}
      // Room for the tab bar and the world channel's ticker, which lie over the foot of the page.
      ListFooterComponentStyle={[
        { paddingBottom: tickerHeight + bottom },
        footerStates.has(feed.paged.refreshState) && snapsAtEnd,
      ]}
    />
  );
});

const styles = StyleSheet.create({ list: { backgroundColor: colors.night } });
