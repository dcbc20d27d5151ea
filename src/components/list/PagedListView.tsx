import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import {
  type ComponentType,
  memo,
  type ReactElement,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { RefreshState } from '../../stores/paging/PagedList';
import { ErrorBoundary } from '../ErrorBoundary';
import { Spinner } from '../Spinner';
import { TickerRoom } from '../screen/TickerRoom';
import { Tap } from '../Tap';
import { centred, colors, row } from '../theme';
import { useLatest } from '../useLatest';
import './measureRows';
import type { Paged } from './Paged';
import { RefreshLayout } from './RefreshLayout';
import { RowCell } from './RowCell';
import { useCatchUp } from './useCatchUp';
import { useStill } from './useStill';
import { Waiting } from './Waiting';

const { FirstLoad, Idle, HeaderRefreshing, FooterRefreshing, NoMoreData, Failure } = RefreshState;

interface Props<Row extends object>
  extends Omit<FlashListProps<Row>, 'data' | 'renderItem' | 'keyExtractor' | 'ListEmptyComponent'> {
  paged: Paged<Row>;
  /** Loads the first page as soon as the list is mounted. */
  loads?: boolean;
  /** False: the rows stay as they are when the member comes back to the list. */
  catchesUp?: boolean;
  /** One row. Defined outside the screen, so that it renders again only when its item or index changes. */
  Row: ComponentType<{ item: Row; index: number }>;
  keyOf?: (row: Row) => string | number | undefined;
  /** Shown if the list has been loaded and has no rows. */
  empty?: ReactElement;
  /** False: the list can't be pulled down. */
  pull?: boolean;
  /** Called when the member pulls the list down, in addition to loading it again. */
  onPull?: () => unknown;
  refreshTriggerDistance?: number;
  /** The footer's text in each state of the list; an empty text leaves the footer out. */
  footerTexts?: Partial<Record<'refreshing' | 'failure' | 'noMoreData', string>>;
  /** Called with the first row that is completely visible, once the member has scrolled. */
  onFocusRow?: (row: Row, index: number) => void;
  ref?: Ref<FlashListRef<Row>>;
}

const wholeRows = { itemVisiblePercentThreshold: 100, waitForInteraction: true };
/** A list that is scrolled by fewer points still counts as at its top. */
const slack = 20;

/** Every list of the app that is loaded page by page. */
function PagedListOf<Row extends object>({
  paged,
  loads = false,
  catchesUp = true,
  Row,
  keyOf,
  empty,
  pull = true,
  onPull,
  refreshTriggerDistance,
  progressViewOffset,
  footerTexts,
  onFocusRow,
  ref,
  ...rest
}: Props<Row>) {
  const { refreshState } = paged;
  useEffect(() => {
    if (loads) paged.load(FirstLoad);
  }, [paged, loads]);
  const keyFor = (row: Row, index: number) => String(keyOf?.(row) || index);
  const key = useLatest(keyFor);
  const list = useStill(paged.list, keyFor);

  const view = useRef<FlashListRef<Row>>(null);
  useImperativeHandle(ref, () => view.current as FlashListRef<Row>);
  const first = list.length ? keyFor(list[0], 0) : undefined;
  const top = useRef(first);
  const isAtTop = () => {
    const { current } = view;
    return !!current && current.getAbsoluteLastScrollOffset() < current.getFirstItemOffset() + slack;
  };
  const isLate = useCatchUp(catchesUp ? paged : undefined);
  if (top.current !== first) {
    top.current = first;
    // When new rows arrive above the visible ones, the library scrolls to keep the visible rows in place. At
    // the top of the list, `prepareForLayoutAnimationRender` prevents that, so that the new rows are seen.
    if (isAtTop()) view.current?.prepareForLayoutAnimationRender();
  }
  const MemoizedRow = useMemo(() => memo(Row), [Row]);
  // The list reuses the views of rows: the key keeps one row's state out of the next.
  const renderItem = useCallback(
    ({ item, index }: { item: Row; index: number }) => (
      <ErrorBoundary key={key.current(item, index)} item={item}>
        <MemoizedRow item={item} index={index} />
      </ErrorBoundary>
    ),
    [MemoizedRow],
  );
  return (
    <>
      <FlashList<Row>
        ref={view}
        data={list}
        // Calls `renderItem` for all visible rows when the list changes. Without it, the rows below an added or
        // removed one would keep their old `index`.
        extraData={list}
        renderItem={renderItem}
        keyExtractor={keyFor}
        CellRendererComponent={RowCell}
        refreshControl={
          pull ? (
            <RefreshLayout
              refreshing={refreshState === HeaderRefreshing}
              refreshTriggerDistance={refreshTriggerDistance}
              progressViewOffset={progressViewOffset}
              onRefresh={() => {
                if (paged.refreshState === HeaderRefreshing) return;
                onPull?.();
                paged.load(HeaderRefreshing);
              }}
            />
          ) : undefined
        }
        onEndReachedThreshold={0.5}
        onEndReached={() => {
          if (paged.list.length && paged.refreshState === Idle) paged.load(FooterRefreshing);
        }}
        viewabilityConfig={wholeRows}
        onViewableItemsChanged={
          onFocusRow &&
          (({ viewableItems: [first] }) => {
            if (first) onFocusRow(first.item, first.index ?? 0);
          })
        }
        ListEmptyComponent={<NoRows paged={paged} empty={empty} />}
        ListFooterComponent={
          list.length ? (
            <>
              <Footer paged={paged} texts={footerTexts} isLate={isLate} />
              <TickerRoom />
            </>
          ) : null
        }
        {...rest}
      />
      {isLate && <LateSign />}
    </>
  );
}

export const PagedListView = observer(PagedListOf) as typeof PagedListOf;

/** Floats over a list that catches up: the refresh control would push the rows away under a finger. */
const LateSign = () => (
  <View role="status" aria-label={translate('_loading')} pointerEvents="none" style={styles.late}>
    <Spinner size={20} />
  </View>
);

/** Shown in place of rows: the globe while they load, a way to try again, or that there are none. */
const NoRows = observer(({ paged, empty }: { paged: Paged<unknown>; empty?: ReactElement }) => {
  const { refreshState } = paged;
  if (refreshState === Idle && paged.pos === 0) return null; // the list is about to be loaded
  if (refreshState === NoMoreData || refreshState === Idle) return empty ?? null;
  if (refreshState === HeaderRefreshing) return null; // the refresh control shows that the list is loading
  const failure = refreshState === Failure && (paged.failure ?? true);
  return <Waiting failure={failure} onRetry={() => paged.load(RefreshState.FirstLoad)} />;
});

type FooterTexts = Props<object>['footerTexts'];

interface FooterProps {
  paged: Paged<unknown>;
  texts: FooterTexts;
  /** Whether the top of the list is being loaded, and takes long. */
  isLate: boolean;
}

const Footer = observer(({ paged, texts, isLate }: FooterProps) => {
  const text = (name: keyof NonNullable<FooterTexts>, key: TextKey) => texts?.[name] ?? translate(key);
  if (paged.refreshState === FooterRefreshing || isLate) {
    const loading = text('refreshing', 'loading...');
    return loading ? (
      <View style={styles.footer}>
        <Spinner size={18} />
        <Text style={[styles.text, styles.beside]}>{loading}</Text>
      </View>
    ) : null;
  }
  if (paged.refreshState === Idle) return <View style={styles.footer} />;
  if (paged.refreshState === Failure) {
    const failed = text('failure', 'ClickReload').trim();
    return failed ? (
      <Tap style={styles.footer} onPress={() => paged.load(FooterRefreshing)}>
        <Text style={styles.text}>{failed}</Text>
      </Tap>
    ) : null;
  }
  const ended = paged.refreshState === NoMoreData && text('noMoreData', 'AllLoaded');
  return ended ? (
    <View style={styles.footer}>
      <Text style={styles.text}>{ended}</Text>
    </View>
  ) : null;
});

const styles = StyleSheet.create({
  footer: { ...row, height: 70, justifyContent: 'center' },
  text: { fontSize: 13, color: colors.quiet },
  beside: { marginLeft: 7 },
  late: {
    ...centred,
    position: 'absolute',
    top: 10,
    alignSelf: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: colors.page,
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
  },
});
