import { StyleSheet, Text } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** In place of what could not be loaded. */
export const Again = ({ onPress }: { onPress: () => void }) => (
  <Tap hitSlop={0} onPress={onPress} style={styles.box}>
    <Text style={styles.text}>{translate('ClickReload').trim()}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  box: { height: 160 * W, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: type.body, color: colors.softWords },
});
