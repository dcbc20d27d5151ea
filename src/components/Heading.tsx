import { StyleSheet, Text } from 'react-native';
import { colors, edge as pageEdge, W } from './theme';

interface Props {
  text: string;
  /** In a room of the night: gold. */
  dark?: boolean;
  /** Zero where the page itself keeps its distance from the edge. */
  edge?: number;
}

/** What a page is about, in large words at its beginning. */
export const Heading = ({ text, dark = false, edge = pageEdge }: Props) => (
  <Text
    role="heading"
    aria-level={1}
    style={[styles.heading, dark && styles.dark, { marginHorizontal: edge }]}
  >
    {text}
  </Text>
);

const styles = StyleSheet.create({
  heading: {
    marginTop: 8 * W,
    marginBottom: 16 * W,
    fontSize: 22 * W,
    lineHeight: 29 * W,
    fontWeight: '700',
    color: colors.words,
  },
  dark: { color: colors.goldLight },
});
