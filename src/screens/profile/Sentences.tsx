import { StyleSheet, Text, View } from 'react-native';
import { circle, colors, W } from '../../components/theme';

/** A list of sentences with bullet points. */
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
