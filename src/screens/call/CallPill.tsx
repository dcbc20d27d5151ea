import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { VideoSessionStatus } from '../../models/call';
import type { VideoSession } from '../../services/call/VideoSession';
import { chatVideoCallTimeShowPipe } from '../../utils/time/durations';

/** A button that ends the call, shown above sheets that cover the call window. */
export const CallPill = observer(({ session }: { session: VideoSession }) => {
  const { top } = useSafeAreaInsets();
  const label = translate(session.status === VideoSessionStatus.Call ? 'hangUp' : 'callCancel');
  return (
    <Tap label={label} onPress={session.hangUp} style={[styles.pill, { top: top + 2 * W }]}>
      <Picture name="cancel_call_icon" size={28 * W} />
      <Text style={styles.text}>{chatVideoCallTimeShowPipe(session.durationTimestamp) || label}</Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  /** The button fits between the status bar and the toasts. */
  pill: {
    ...row,
    position: 'absolute',
    alignSelf: 'center',
    gap: 8 * W,
    paddingVertical: 8 * W,
    paddingLeft: 8 * W,
    paddingRight: 16 * W,
    borderRadius: 22 * W,
    borderWidth: 1,
    borderColor: colors.nightLine,
    backgroundColor: colors.nightCard,
  },
  text: { fontSize: type.body, fontVariant: ['tabular-nums'], color: colors.nightWords },
});
