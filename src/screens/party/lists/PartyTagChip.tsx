import { StyleSheet, Text, View } from 'react-native';
import { hairline, W } from '../../../components/theme';

export const PartyTagChip = ({ text }: { text: string }) => (
  <View style={styles.chip}>
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

/** The tags of a party, which the service joins by commas. */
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
