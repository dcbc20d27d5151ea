import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Wheel } from '../../components/controls/Wheel';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { daysOf, monthOf, placesOf, slotsOf, slotText, timeOf, visitAt } from './visitTimes';

const months = [0, 1, 2, 3, 4, 5];

interface Props {
  /** Where the wheels open: a half hour, as `wheelTime` gives it. */
  time: number;
  onChange: (time: number) => void;
}

/** Month, day and half hour of a visit. */
export const ReserveTimeWheel = observer(({ time, onChange }: Props) => {
  const [now] = useState(() => new Date(TimeUtils.now()));
  const [at, setAt] = useState(() => placesOf(now, visitAt(now, time)));
  const days = daysOf(now, at.month);
  const day = days[Math.min(at.day, days.length - 1)];
  const slots = slotsOf(now, at.month, day);

  const turn = (next: typeof at) => {
    const list = daysOf(now, next.month);
    const index = Math.min(next.day, list.length - 1);
    const free = slotsOf(now, next.month, list[index]);
    const slot = Math.min(next.slot, free.length - 1);
    setAt({ month: next.month, day: index, slot });
    onChange(timeOf(now, next.month, list[index], free[slot]));
  };
  return (
    <View style={styles.row}>
      <Wheel
        label={translate('newMonth')}
        items={months.map((month) => translate(`partyMonth${monthOf(now, month)}` as TextKey))}
        index={at.month}
        onChange={(month) => turn({ ...at, month, slot: 0 })}
        style={styles.wheel}
      />
      <Wheel
        label={translate('newDay')}
        items={days.map((one) => one + translate('partyDay'))}
        index={days.indexOf(day)}
        onChange={(index) => turn({ ...at, day: index, slot: 0 })}
        style={styles.wheel}
      />
      <Wheel
        label={translate('reserveTimeTitle')}
        items={slots.map(slotText)}
        index={at.slot}
        onChange={(slot) => turn({ ...at, slot })}
        style={styles.wheel}
      />
    </View>
  );
});

/** Returns the time that the wheels show initially for `time`. It counts if nobody turns them. */
export const wheelTime = (time: number): number => visitAt(new Date(TimeUtils.now()), time).getTime();

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, wheel: { flex: 1 } });
