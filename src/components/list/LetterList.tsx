import { type ComponentType, type ReactElement, useCallback, useRef } from 'react';
import {
  type GestureResponderEvent,
  type RefreshControlProps,
  SectionList,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { measure, touchPlace } from '../../platform/window';
import { clamp } from '../../utils/clamp';
import { ErrorBoundary } from '../ErrorBoundary';
import { TickerRoom } from '../screen/TickerRoom';
import { Tap } from '../Tap';
import { colors, Style, type, W } from '../theme';
import { NoContacts } from './EmptyList';
import { RowCell } from './RowCell';

interface Group<Row> {
  title: string;
  data: readonly Row[];
}

interface Props<Row> {
  groups: Group<Row>[];
  /** Renders one row. Defined outside the screen, so that a row renders again only when its item changes. */
  Row: ComponentType<{ item: Row }>;
  rowHeight: number;
  keyOf: (row: Row) => string;
  header?: ReactElement;
  headerHeight?: number;
  footer?: ReactElement;
  empty?: ReactElement;
  /** What `usePull` returns, for a list that can be pulled down. */
  refreshControl?: ReactElement<RefreshControlProps>;
}

const headingHeight = 38;

/**
 * Calculates where a row lies without measuring, so that the letters at the edge also lead to rows that were
 * never rendered.
 */
function placeOf(sections: Group<unknown>[] | null, index: number, top: number, rowHeight: number) {
  let offset = top;
  let left = index;
  for (const { data } of sections ?? []) {
    if (left === 0) return { index, offset, length: headingHeight };
    if (left <= data.length)
      return { index, offset: offset + headingHeight + (left - 1) * rowHeight, length: rowHeight };
    offset += headingHeight + data.length * rowHeight;
    left -= data.length + 1;
    if (left === 0) return { index, offset, length: 0 }; // the section's footer, which is empty
    left -= 1;
  }
  return { index, offset, length: 0 };
}

const heading = ({ section }: { section: { title: string } }) => (
  <Text role="heading" style={styles.letter}>
    {section.title}
  </Text>
);

/** Members by their initials, as the service groups them, with an index at the edge. */
export function LetterList<Row>(props: Props<Row>) {
  const {
    Row,
    rowHeight,
    keyOf,
    header,
    headerHeight = 0,
    footer,
    empty = <NoContacts />,
    refreshControl,
  } = props;
  const groups = props.groups.filter(({ data }) => data); // the service may send a group without rows
  const list = useRef<SectionList<Row, Group<Row>>>(null);
  const draw = useCallback(
    ({ item }: { item: Row }) => (
      <ErrorBoundary item={item}>
        <Row item={item} />
      </ErrorBoundary>
    ),
    [Row],
  );
  const show = (sectionIndex: number) =>
    list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated: false, viewOffset: 0 });
  const letters = useRef<View>(null);
  /** Scrolls the list while a finger slides over the letters. */
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const { y } = touchPlace(nativeEvent);
    measure(letters.current, (_x, top, _width, height) => {
      const reached = Math.floor(((y - top) / height) * groups.length);
      show(clamp(reached, 0, groups.length - 1));
    });
  };
  return (
    <View style={styles.page}>
      <SectionList
        ref={list}
        sections={groups}
        renderItem={draw}
        CellRendererComponent={RowCell}
        renderSectionHeader={heading}
        keyExtractor={keyOf}
        stickySectionHeadersEnabled
        initialNumToRender={50}
        // Cast, because the library declares another type for the sections.
        getItemLayout={
          ((sections: Group<Row>[] | null, index: number) =>
            placeOf(sections, index, headerHeight, rowHeight)) as never
        }
        ListHeaderComponent={header}
        ListEmptyComponent={empty}
        ListFooterComponent={
          <>
            {footer}
            <TickerRoom />
          </>
        }
        refreshControl={refreshControl}
      />
      <View style={styles.letters} pointerEvents="box-none">
        <View
          ref={letters}
          onStartShouldSetResponderCapture={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={follow}
          onResponderMove={follow}
        >
          {groups.map(({ title }, sectionIndex) => (
            // A letter is a control only for keys and screen readers: the parent handles all touches. For keys,
            // the letters are the rows of a list.
            <Tap
              key={title}
              hitSlop={0}
              dataSet={{ index: String(sectionIndex) }}
              onPress={() => show(sectionIndex)}
            >
              <Text style={styles.index}>{title}</Text>
            </Tap>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  letter: {
    height: headingHeight,
    lineHeight: headingHeight,
    paddingHorizontal: 16 * W,
    fontSize: 16,
    color: colors.softWords,
    backgroundColor: colors.page,
  },
  letters: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: Style.Constants.scrollBar,
    width: 30,
    justifyContent: 'center',
    touchAction: 'none',
  },
  index: {
    paddingVertical: 1,
    fontSize: type.fine,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.softWords,
  },
});
