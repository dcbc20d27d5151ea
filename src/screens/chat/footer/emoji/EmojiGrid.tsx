import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { DotPager } from '../../../../components/controls/DotPager';
import { Tap } from '../../../../components/Tap';
import { centred, colors, W } from '../../../../components/theme';
import { useNoScrollWhileHeld } from '../../../../components/useNoScrollWhileHeld';
import { createStores } from '../../../../core/registry';
import { measure, touchPlace } from '../../../../platform/window';
import { bubbleAt, bubbleSize, cellAt, cellSize, edge, perPage } from './places';

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** Returns the name of an emoji or sticker for screen readers. */
  label: (item: Item) => string;
  draw: (item: Item) => ReactNode;
  /** Returns the content of the bubble above a held emoji or sticker. */
  preview: (item: Item) => ReactNode;
  onPress: (item: Item) => void;
  /** The index under which the store remembers the open page of the grid. */
  slot: number;
  /** Milliseconds until a touch becomes a hold. */
  holdTime?: number;
}

/**
 * Pages of emoji or stickers. A tap picks one. Holding one shows its preview in a bubble above the finger;
 * sliding on shows the neighbours, and letting go picks nothing.
 */
function GridOf<Item>({ items, keyOf, label, draw, preview, onPress, slot, holdTime = 300 }: Props<Item>) {
  const { selfEmoIconStore } = createStores();
  const [start] = useState(() => selfEmoIconStore.pages[slot]);
  /** The index of the held emoji or sticker; -1 while the finger is outside the grid. */
  const [held, setHeld] = useState<number>();
  const hold = useRef({ on: false, slides: false, left: 0, top: 0 }).current;
  const grid = useRef<View>(null);
  useNoScrollWhileHeld(grid, () => hold.on);

  const begin = (cell: number) => {
    hold.on = true;
    hold.slides = false;
    measure(grid.current, (left, top) => Object.assign(hold, { left, top }));
    setHeld(cell);
  };
  const end = () => {
    hold.on = false;
    setHeld(undefined);
  };
  /** From the first move on, the grid receives the touch in place of the cell where it began. */
  const takesOver = () => {
    hold.slides = hold.on;
    return hold.on;
  };
  const slide = ({ nativeEvent }: GestureResponderEvent) => {
    const { x, y } = touchPlace(nativeEvent);
    setHeld(cellAt((x - hold.left) / W, (y - hold.top) / W) ?? -1);
  };

  const pages = Array.from({ length: Math.ceil(items.length / perPage) }, (_, page) =>
    items.slice(page * perPage, (page + 1) * perPage),
  );
  const shown = held === undefined ? undefined : pages[selfEmoIconStore.pages[slot]]?.[held];
  return (
    <View
      ref={grid}
      onMoveShouldSetResponderCapture={takesOver}
      onResponderMove={slide}
      onResponderRelease={end}
      onResponderTerminate={end}
    >
      <DotPager
        start={start}
        mostDots={6}
        onPage={(page) => selfEmoIconStore.setPage(page, slot)}
        scrollEnabled={held === undefined}
        style={styles.pager}
        pageStyle={styles.page}
        pages={pages.map((page) => (
          <View key={keyOf(page[0])} style={styles.grid}>
            {page.map((item, cell) => (
              <Tap
                key={keyOf(item)}
                label={label(item)}
                onPress={() => void onPress(item)} // without `void`, `Tap` would ignore taps during sending
                delayLongPress={holdTime}
                onLongPress={() => begin(cell)}
                onPressOut={() => hold.slides || end()}
                style={styles.cell}
              >
                {draw(item)}
              </Tap>
            ))}
          </View>
        ))}
      />
      {shown !== undefined && preview(shown) && <Bubble cell={held!}>{preview(shown)}</Bubble>}
    </View>
  );
}

export const EmojiGrid = observer(GridOf) as typeof GridOf;

function Bubble({ cell, children }: { cell: number; children: ReactNode }) {
  const { left, top, pointer } = bubbleAt(cell);
  return (
    <View pointerEvents="none" style={[styles.bubble, { left: left * W, top: top * W }]}>
      {children}
      <View style={[styles.pointer, { left: (pointer - pointerSize / 2) * W }]} />
    </View>
  );
}

const pointerSize = 12;

const styles = StyleSheet.create({
  pager: { height: 170 * W },
  page: { height: 170 * W, paddingBottom: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: edge * W },
  cell: {
    ...centred,
    width: cellSize * W,
    height: cellSize * W,
  },
  bubble: {
    ...centred,
    position: 'absolute',
    width: bubbleSize.width * W,
    height: (bubbleSize.height - pointerSize / 2) * W,
    borderRadius: 10 * W,
    backgroundColor: colors.page,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.18)',
  },
  pointer: {
    position: 'absolute',
    bottom: (-pointerSize / 2) * W,
    width: pointerSize * W,
    height: pointerSize * W,
    backgroundColor: colors.page,
    transform: [{ rotate: '45deg' }],
  },
});
