import { StyleSheet, Text, View } from 'react-native';
import type { ViewProps } from '../../components/overlay/views';
import { colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** Replaces the app when it can't run in this window, and says where it can. */
export default function OpenElsewhere({ title, text }: ViewProps<'openElsewhere'>) {
  return (
    <View role="alert" style={styles.page}>
      <Text role="heading" style={styles.title}>
        {translate(title)}
      </Text>
      <Text style={styles.text}>{translate(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { maxWidth: 300 * W, gap: 12 * W, alignItems: 'center' },
  title: { fontSize: 22 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  text: { fontSize: type.body, lineHeight: 22 * W, textAlign: 'center', color: colors.nightSoftWords },
});
