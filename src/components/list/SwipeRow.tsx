import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Tap } from '../Tap';
import { centred, colors, Style } from '../theme';

interface Props {
  height: number;
  /** The row's name for screen readers; by default all texts in it. */
  label?: string;
  /** The word on the button that lies behind the row's right edge. */
  action: string;
  /** The button's name for screen readers: also says whom or what it is about. */
  actionLabel?: string;
  /** Without `onAction`, the row doesn't slide. */
  onAction?: () => void;
  onPress: () => void;
  /** A touch on the open row closes it and calls `onPress` as well. */
  alwaysPresses?: boolean;
  children: ReactNode;
}

const width = 80;
const stops = [0, width];

/** Slides back the row whose button is uncovered now: there is at most one. */
let closeOpen: (() => void) | undefined;

/**
 * A row of a list that slides to the left and uncovers a button. Keys reach the button too. A touch on the
 * open row only closes it, unless `alwaysPresses`.
 */
export function SwipeRow(props: Props) {
  const { height, label, action, actionLabel, onAction, onPress, alwaysPresses, children } = props;
  const slide = useRef<ScrollView>(null);
  const toggle = (open: boolean) => slide.current?.scrollTo({ x: open ? width : 0 });
  const close = useRef(() => toggle(false)).current;
  /** Whether this row's button is uncovered. Another row may still be sliding back meanwhile. */
  const isOpen = useRef(false);
  const moved = (x: number) => {
    const open = x > width / 2;
    if (open === isOpen.current) return;
    isOpen.current = open;
    if (open) {
      closeOpen?.();
      closeOpen = close;
    } else if (closeOpen === close) closeOpen = undefined;
  };
  useEffect(
    () => () => {
      if (closeOpen === close) closeOpen = undefined;
    },
    [close],
  );
  return (
    <ScrollView
      ref={slide}
      horizontal
      pagingEnabled
      snapToOffsets={stops}
      decelerationRate="fast"
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => moved(nativeEvent.contentOffset.x)}
      style={{ height, flexGrow: 0 }}
    >
      <Tap
        label={label}
        onPress={() => {
          const wasOpen = closeOpen === close;
          closeOpen?.();
          if (!wasOpen || alwaysPresses) return onPress();
        }}
        onLongPress={onAction && (() => toggle(true))}
        style={[styles.body, { height }]}
      >
        {children}
      </Tap>
      {onAction && (
        <Tap label={actionLabel ?? action} onPress={onAction} style={[styles.button, { height }]}>
          <Text style={styles.text}>{action}</Text>
        </Tap>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  body: { width: Style.Constants.scrolledWidth },
  // A pixel apart from the row: where the row's edge falls between two pixels, a red line would show.
  button: { ...centred, width: width - 1, marginLeft: 1, backgroundColor: colors.danger },
  text: { fontSize: 16, color: colors.nightWords },
});
