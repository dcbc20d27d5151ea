import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, W } from './theme';
import { useStateOf } from './useLoad';

/**
 * The height to keep free for what arrives late above things that mustn't move, and a function to be told the
 * height that it takes. At first this is its height of last time, or else `usual`. While the page is open, the
 * room only grows: what turns out to be missing gets none on the next visit.
 */
export function useRoom(
  name: string,
  deps: readonly unknown[],
  usual: number,
): [room: number, take: (height: number) => void] {
  const [last = usual, remember] = useStateOf<number>(deps, name);
  const [room, setRoom] = useState(last);
  const take = (height: number) => {
    remember(height);
    setRoom((now) => Math.max(now, height));
  };
  return [room, take];
}

interface Props {
  /** What is awaited, and what it belongs to: so that its height of last time is found. */
  name: string;
  of?: readonly unknown[];
  /** Its height when it has never been shown. */
  usual: number;
  /** Nothing while it is loading. */
  children: ReactNode;
}

/** Keeps room for a card or another box that is loading: a quiet one stands in its place. */
export function Room({ name, of = [], usual, children }: Props) {
  const [room, take] = useRoom(name, of, usual);
  return (
    <View style={{ minHeight: room }}>
      {children ? (
        <View key="there" onLayout={({ nativeEvent }) => take(nativeEvent.layout.height)}>
          {children}
        </View>
      ) : (
        <View key="awaited" style={styles.awaited} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  awaited: { flex: 1, marginVertical: 8 * W, borderRadius: 12 * W, backgroundColor: colors.awaited },
});
