import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { W } from '../../components/theme';

/** A member's motto, between its quotation marks. */
export const Signature = ({ text }: { text: string | null | undefined }) =>
  text ? (
    <View style={styles.row}>
      <Picture name="signatureLeft" />
      <Text numberOfLines={2} style={styles.text}>
        {text}
      </Text>
      <Picture name="signatureRight" style={styles.end} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  // A single background for the whole row: browsers would show seams between several.
  row: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    maxWidth: '85%',
    marginTop: 16 * W,
    borderRadius: 8,
    backgroundColor: 'rgba(255,255,255,0.15)',
  },
  text: { flexShrink: 1, marginVertical: 10 * W, fontSize: 13, lineHeight: 17, color: '#DDDDDD' },
  end: { alignSelf: 'flex-end' },
});
