import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** The way out, at the top right. */
export const QuestionBar = ({ onClose, dark = false }: { onClose: () => void; dark?: boolean }) => (
  <View style={styles.bar}>
    <Tap label={translate('cancel')} onPress={onClose} style={styles.close}>
      <Picture name={dark ? 'dismiss_icon' : 'dismiss_icon2'} size={18} />
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  bar: { height: 44 * W, justifyContent: 'center', alignItems: 'flex-end' },
  close: { padding: 13 * W },
});
