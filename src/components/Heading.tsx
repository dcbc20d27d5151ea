import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toasts } from './overlay/toasts';
import { useIsFront } from './screen/useIsFront';
import { colors, edge as pageEdge, W } from './theme';

interface Props {
  text: string;
  /** A sentence or two below the heading. */
  tip?: string;
  /** True on a dark page, where the heading is golden. */
  dark?: boolean;
  /** The margin at both sides: zero where the page has one already. */
  edge?: number;
}

/** The large heading at the top of a page. */
export function Heading({ text, tip, dark = false, edge = pageEdge }: Props) {
  const isFront = useIsFront();
  const [height, setHeight] = useState(0);
  useEffect(() => (isFront ? toasts.keepClear(height) : undefined), [isFront, height]);
  return (
    <>
      <Text
        role="heading"
        aria-level={1}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height + 8 * W)}
        style={[styles.heading, dark && styles.dark, { marginHorizontal: edge }]}
      >
        {text}
      </Text>
      {tip && <Text style={[styles.tip, dark && styles.darkTip, { marginHorizontal: edge }]}>{tip}</Text>}
    </>
  );
}

/**
 * A heading for screen readers only, on pages that sighted members recognise by a picture or by the tabs at
 * the top.
 */
export const ScreenReaderHeading = ({ text }: { text: string }) => (
  <View accessible role="heading" aria-level={1} aria-label={text} style={styles.unseen} />
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1 },
  heading: {
    marginTop: 8 * W,
    marginBottom: 16 * W,
    fontSize: 22 * W,
    lineHeight: 29 * W,
    fontWeight: '700',
    color: colors.words,
  },
  dark: { color: colors.goldLight },
  tip: { marginBottom: 16 * W, fontSize: 14 * W, lineHeight: 20 * W, color: colors.softWords },
  darkTip: { color: colors.nightSoftWords },
});
