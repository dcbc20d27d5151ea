import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Popover } from '../../components/overlay/layer';
import { useScreen } from '../../components/screen/useScreen';
import { circle, colors, W } from '../../components/theme';
import type { Anchor } from '../../services/overlay/views';

/** Shows a small card that points at something on the page; a touch beside it, or leaving the page, closes it. */
export function useBubble() {
  const screen = useScreen();
  return (anchor: Anchor | null, content: ReactNode, look?: Partial<Popover>) =>
    anchor?.measureInWindow((x, y, width, height) => {
      screen.open(() => content, { kind: 'popover', from: { x, y, width, height }, ...look });
    });
}

/** A few sentences behind dots. */
export const Sentences = ({ texts, dot = '#D8B434' }: { texts: string[]; dot?: string }) => (
  <View style={styles.sentences}>
    {texts.map((text) => (
      <View key={text} style={styles.sentence}>
        <View style={[styles.dot, { backgroundColor: dot }]} />
        <Text style={styles.text}>{text}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  sentences: { width: 265 * W, padding: 16 * W, rowGap: 8 * W },
  sentence: { flexDirection: 'row' },
  dot: { ...circle(5 * W), marginTop: 7 * W, marginRight: 8 * W },
  text: { flex: 1, fontSize: 14 * W, lineHeight: 19 * W, color: colors.nightSoftWords },
});
