import { StyleSheet, Text, View } from 'react-native';
import { colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** Another tab works with this member's data: this one waits, and says so. */
export default function OpenElsewhere() {
  return (
    <View role="alert" style={styles.page}>
      <Text role="heading" style={styles.title}>
        {translate('openElsewhere')}
      </Text>
      <Text style={styles.text}>{translate('openElsewhereContent')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { maxWidth: 300 * W, gap: 12 * W, alignItems: 'center' },
  title: { fontSize: 22 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  text: { fontSize: type.body, lineHeight: 22 * W, textAlign: 'center', color: colors.nightSoftWords },
});
