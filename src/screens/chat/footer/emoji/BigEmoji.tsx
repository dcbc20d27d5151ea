import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { DotPager } from '../../../../components/controls/DotPager';
import { Picture, type PictureName } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { colors, W } from '../../../../components/theme';
import { createStores } from '../../../../core/registry';
import type { EmoticonItem } from '../../../../utils/emoji/emoticons';
import { bubbleAt, bubbleSize, cellAt, cellSize, edge, perPage } from './places';

interface Props {
  /** One set of animated emoji, with their names in the language of the moment. */
  list: () => EmoticonItem[];
  /** Where the store keeps the page. */
  slot: number;
  onSend: (code: string) => void;
}

const holdTime = 300;

/**
 * A touch sends one at once. Held, it moves in a bubble above the finger; sliding on shows its neighbours, and
 * letting go sends nothing.
 */
export const BigEmoji = observer(function BigEmoji({ list, slot, onSend }: Props) {
  const { selfEmoIconStore } = createStores();
  const [start] = useState(() => selfEmoIconStore.pages[slot]);
  /** The cell under a finger that holds; -1 while it is beside the grid. */
  const [held, setHeld] = useState<number>();
  const hold = useRef({ on: false, slides: false, left: 0, top: 0 }).current;
  const grid = useRef<View>(null);

  const begin = (cell: number) => {
    hold.on = true;
    hold.slides = false;
    grid.current?.measureInWindow((left, top) => Object.assign(hold, { left, top }));
    setHeld(cell);
  };
  const end = () => {
    hold.on = false;
    setHeld(undefined);
  };
  /** The first move takes the finger over from the cell that it came down on. */
  const takesOver = () => {
    hold.slides = hold.on;
    return hold.on;
  };
  const slide = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    setHeld(cellAt((pageX - hold.left) / W, (pageY - hold.top) / W) ?? -1);

  const items = list();
  const pages = Array.from({ length: Math.ceil(items.length / perPage) }, (_, page) =>
    items.slice(page * perPage, (page + 1) * perPage),
  );
  const shown = held === undefined ? undefined : pages[selfEmoIconStore.pages[slot]][held];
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
        onPage={(page) => selfEmoIconStore.setPage(page, slot)}
        scrollEnabled={held === undefined}
        style={styles.pager}
        pageStyle={styles.page}
        pages={pages.map((page) => (
          <View key={page[0].nickName} style={styles.grid}>
            {page.map(({ nickName, name, _pngImg }, cell) => (
              <Tap
                key={nickName}
                label={name}
                hitSlop={0}
                onPress={() => onSend(`[:${nickName}:]`)}
                delayLongPress={holdTime}
                onLongPress={() => begin(cell)}
                onPressOut={() => hold.slides || end()}
                style={styles.cell}
              >
                <Picture name={_pngImg} width={65 * W} height={60 * W} />
                <Text numberOfLines={1} style={styles.name}>
                  {name}
                </Text>
              </Tap>
            ))}
          </View>
        ))}
      />
      {shown && <Bubble picture={shown._gifImg} cell={held!} />}
    </View>
  );
});

function Bubble({ picture, cell }: { picture: PictureName; cell: number }) {
  const { left, top, pointer } = bubbleAt(cell);
  return (
    <View pointerEvents="none" style={[styles.bubble, { left: left * W, top: top * W }]}>
      <Picture key={picture} name={picture} size={90 * W} />
      <View style={[styles.pointer, { left: (pointer - pointerSize / 2) * W }]} />
    </View>
  );
}

const pointerSize = 12;

const styles = StyleSheet.create({
  pager: { height: 170 * W },
  page: { height: 170 * W, paddingBottom: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: edge * W },
  cell: { width: cellSize * W, height: cellSize * W, alignItems: 'center', userSelect: 'none' },
  name: { marginTop: -3 * W, fontSize: 10 * W, lineHeight: 13 * W, color: colors.grey },
  bubble: {
    position: 'absolute',
    width: bubbleSize.width * W,
    height: (bubbleSize.height - pointerSize / 2) * W,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10 * W,
    backgroundColor: colors.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.18)',
  },
  pointer: {
    position: 'absolute',
    bottom: (-pointerSize / 2) * W,
    width: pointerSize * W,
    height: pointerSize * W,
    backgroundColor: colors.white,
    transform: [{ rotate: '45deg' }],
  },
});
