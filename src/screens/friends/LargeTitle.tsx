import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { colors, W } from '../../components/theme';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** The title scrolls away with the page; the bar then shows it small. */
export const titleAfter = 50;

export const LargeTitle = observer(({ text }: { text: TextKey }) => (
  <Text role="heading" style={styles.title}>
    {translate(text)}
  </Text>
));

const styles = StyleSheet.create({
  title: {
    paddingVertical: 12 * W,
    paddingHorizontal: 20 * W,
    fontSize: 22 * W,
    fontWeight: '700',
    color: colors.ink,
  },
});
