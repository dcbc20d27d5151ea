import { Pressable, StyleSheet, Text } from 'react-native';
import { colors, touch, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

export function BackArrow({ onPress }: { onPress: () => void }) {
  return (
    <Pressable role="button" aria-label={translate('backApp')} style={styles.arrow} onPress={onPress}>
      <Text style={styles.sign}>‹</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  arrow: { width: touch, height: touch, justifyContent: 'center' },
  sign: { fontSize: 36 * W, lineHeight: 40 * W, color: colors.goldLight },
});
