import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Countdown } from '../../components/controls/Countdown';
import { W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { drawHour } from '../../models/games/animals';
import { twoDigits } from '../../utils/time/clock';
import { minutesText } from '../../utils/time/durations';
import { nextServiceHour } from '../../utils/time/serviceTime';
import { onGround } from './Plate';

const clock = (seconds: number) => `${twoDigits(Math.floor(seconds / 3600))}:${minutesText(seconds % 3600)}`;

/** The countdown to the draw at 21:00, in the service's time zone. `jumpTo` is called once when it ends. */
export const DrawCountdown = observer(({ jumpTo }: { jumpTo: () => void }) => {
  const { apiTime } = createStores().animalGameRecordStore;
  if (!apiTime) return <Text style={styles.clock}>{whenKnown(undefined)}</Text>;
  return (
    <Countdown until={nextServiceHour(apiTime, drawHour)} onEnd={jumpTo} style={styles.clock}>
      {(seconds) => (seconds ? clock(seconds) : translate('raffleDrawing'))}
    </Countdown>
  );
});

const styles = StyleSheet.create({
  clock: { ...onGround, fontSize: 13 * W, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
