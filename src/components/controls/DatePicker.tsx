import { observer } from 'mobx-react-lite';
import type { Dispatch, SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '../../i18n/translate';
import { colors } from '../theme';
import { turned, wheelsOf } from './birthDate';
import { Wheel } from './Wheel';

interface Props {
  selectedDate: Date;
  onDateChange: Dispatch<SetStateAction<Date>>;
}

/** Lets the member choose a date of birth on three wheels: year, month and day. */
export const DatePicker = observer(({ selectedDate, onDateChange }: Props) => {
  const { years, months, days, year, month, day } = wheelsOf(selectedDate);
  const turn = (change: Parameters<typeof turned>[1]) => onDateChange((date) => turned(date, change));
  return (
    <View style={styles.panel}>
      <Wheel
        label={translate('yearWheel')}
        style={styles.wheel}
        items={years.map(String)}
        index={years.indexOf(year)}
        onChange={(at) => turn({ year: years[at] })}
      />
      <Wheel
        label={translate('newMonth')}
        style={styles.wheel}
        items={months.map(String)}
        index={month - 1}
        onChange={(at) => turn({ month: at + 1 })}
      />
      <Wheel
        label={translate('newDay')}
        style={styles.wheel}
        items={days.map(String)}
        index={day - 1}
        onChange={(at) => turn({ day: at + 1 })}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', justifyContent: 'center', padding: 20, backgroundColor: colors.page },
  wheel: { width: 80 },
});
