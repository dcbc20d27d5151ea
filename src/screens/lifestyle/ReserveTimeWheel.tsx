import { observer } from 'mobx-react-lite';
import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Wheel } from '../../components/controls/Wheel';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { daysOf, monthOf, placesOf, slotsOf, slotText, turnedVisit, visitAt } from './visitTimes';

const months = [0, 1, 2, 3, 4, 5];

interface Props {
  /** The chosen time, which `wheelTime` has rounded to a half hour. */
  time: number;
  onChange: Dispatch<SetStateAction<number>>;
}

/** Month, day and half hour of a visit. */
export const ReserveTimeWheel = observer(({ time, onChange }: Props) => {
  const [now] = useState(() => new Date(TimeUtils.now()));
  const at = placesOf(now, visitAt(now, time));
  const days = daysOf(now, at.month);
  const slots = slotsOf(now, at.month, days[at.day]);
  const turn = (to: Parameters<typeof turnedVisit>[2]) => onChange((visit) => turnedVisit(now, visit, to));
  return (
    <View style={styles.row}>
      <Wheel
        label={translate('newMonth')}
        items={months.map((month) => translate(`partyMonth${monthOf(now, month)}` as TextKey))}
        index={at.month}
        onChange={(month) => turn({ month })}
        style={styles.wheel}
      />
      <Wheel
        label={translate('newDay')}
        items={days.map((one) => one + translate('partyDay'))}
        index={at.day}
        onChange={(index) => turn({ day: days[index] })}
        style={styles.wheel}
      />
      <Wheel
        label={translate('reserveTimeTitle')}
        items={slots.map(slotText)}
        index={at.slot}
        onChange={(index) => turn({ half: slots[index] })}
        style={styles.wheel}
      />
    </View>
  );
});

/**
 * Returns the time that the wheels show initially for `time`. It is the chosen time if nobody turns the
 * wheels.
 */
export const wheelTime = (time: number): number => visitAt(new Date(TimeUtils.now()), time).getTime();

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, wheel: { flex: 1 } });
