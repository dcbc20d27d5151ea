import { observer } from 'mobx-react-lite';
import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Wheel } from '../../../components/controls/Wheel';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { daysOf, monthOf, slotsOf, slotText } from '../../lifestyle/visitTimes';
import { months, type Position, positionOf, turned } from './partyTimes';

interface Props {
  /** The start of the party in seconds since 1970; 0 for now. */
  value: number;
  onChange: Dispatch<SetStateAction<number>>;
}

const none = ['-'];

/** When a party begins: now, or at any half hour of the next six months. */
export const PartyTimeWheel = observer(({ value, onChange }: Props) => {
  const [now] = useState(() => new Date(TimeUtils.now()));
  const at = positionOf(now, value);
  const turn = (change: Partial<Position>) => onChange((seconds) => turned(now, seconds, change));

  const days = at ? daysOf(now, at.month) : [];
  const slots = at ? slotsOf(now, at.month, at.day) : [];
  return (
    <View style={styles.row}>
      <Wheel
        label={translate('newMonth')}
        items={[
          translate('now'),
          ...months.map((month) => translate(`partyMonth${monthOf(now, month)}` as TextKey)),
        ]}
        index={at ? at.month + 1 : 0}
        onChange={(index) => (index ? turn({ month: index - 1 }) : onChange(0))}
        style={styles.wheel}
      />
      <Wheel
        label={translate('newDay')}
        items={at ? days.map((day) => day + translate('partyDay')) : none}
        index={at ? days.indexOf(at.day) : 0}
        onChange={(index) => turn({ day: days[index] })}
        style={styles.wheel}
      />
      <Wheel
        label={translate('partyTime')}
        items={at ? slots.map(slotText) : none}
        index={at ? slots.indexOf(at.half) : 0}
        onChange={(index) => turn({ half: slots[index] })}
        style={styles.wheel}
      />
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, wheel: { flex: 1 } });
