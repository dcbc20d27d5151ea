import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** In place of the text field while the bar takes speech. Nothing can be recorded yet, and it says so. */
export const HoldToTalk = observer(() => {
  const explain = () => ui.toast(translate('voiceNotAvailable'));
  return (
    <Tap hitSlop={0} onPress={explain} delayLongPress={200} onLongPress={explain} style={styles.area}>
      <Text style={styles.label}>{translate('holdToTalk')}</Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  area: {
    flex: 1,
    height: 36,
    marginHorizontal: 6,
    marginVertical: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.silver,
    backgroundColor: colors.white,
  },
  label: { fontSize: 15 * W, color: colors.inkSoft },
});
