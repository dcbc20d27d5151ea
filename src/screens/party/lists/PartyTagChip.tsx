import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { hairline, W } from '../../../components/theme';

interface Props {
  text: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export const PartyTagChip = ({ text, style, textStyle }: Props) => (
  <View style={[styles.chip, style]}>
    <Text numberOfLines={1} style={[styles.text, textStyle]}>
      {text}
    </Text>
  </View>
);

/** The service joins them by commas. */
export const PartyTags = ({ tags }: { tags?: string }) =>
  tags ? (
    <View style={styles.tags}>
      {tags.split(',').map((tag) => (
        <PartyTagChip key={tag} text={tag} />
      ))}
    </View>
  ) : null;

const color = 'rgba(255,255,255,0.75)';

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 * W },
  chip: {
    height: 30 * W,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 12 * W,
    borderRadius: 15 * W,
    borderWidth: hairline,
    borderColor: color,
  },
  text: { fontSize: 14 * W, color },
});
