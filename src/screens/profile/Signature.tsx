import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { W } from '../../components/theme';

/** A member's motto, between its two ornaments. */
export const Signature = ({ text }: { text: string | null | undefined }) =>
  text ? (
    <View style={styles.row}>
      <Picture name="signatureLeft" width={23} resizeMode="stretch" style={styles.ornament} />
      <View style={styles.box}>
        <Text numberOfLines={2} style={styles.text}>
          {text}
        </Text>
      </View>
      <Picture name="signatureRight" width={23} resizeMode="stretch" style={styles.ornament} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'flex-start', maxWidth: '85%', marginTop: 16 * W },
  ornament: { height: '100%' },
  box: { flexShrink: 1, paddingVertical: 10 * W, backgroundColor: 'rgba(255,255,255,0.15)' },
  text: { fontSize: 13, lineHeight: 17, color: '#DDDDDD' },
});
