import { DatePicker } from '../../components/controls/DatePicker';
import { BwhPicker } from '../../components/form/BwhPicker';
import { PickerSheet, pickerFrame, WheelSheet } from '../../components/form/PickerSheet';
import { getSimpleDataArray } from '../../components/form/profileValueLists';
import { useScreen } from '../../components/screen/useScreen';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { type Choice, choiceAt, choices, choiceText } from './fields';

const noBirthday = '0000-00-00';
const heights = { [Gender.man]: [150, 210, 165], [Gender.woman]: [140, 190, 155] };

const isDate = (birthday: string | null | undefined): birthday is string =>
  !!birthday && birthday !== noBirthday;

function birthdayText(birthday: string | null | undefined): string {
  if (!isDate(birthday)) return '';
  if (!inChinese()) return birthday;
  const [year, month, day] = birthday.split('-');
  return `${year}年${month}月${day}日`;
}

/** What is chosen on wheels: each row says what it shows and how it asks. */
export function usePickers(draft: SelfInfo, change: (fields: Partial<SelfInfo>) => void) {
  const screen = useScreen();
  const wheel = (label: TextKey, items: string[], start: number, choose: (index: number) => void) => () =>
    screen.open(
      (close) => (
        <WheelSheet
          label={translate(label)}
          items={items}
          start={Math.max(0, start)}
          onConfirm={choose}
          close={close}
        />
      ),
      pickerFrame,
    );
  const numbers = (label: TextKey, field: 'stature' | 'weight', from: number, to: number, usual: number) => {
    const values = getSimpleDataArray(from, to);
    const start = values.indexOf(Number(draft[field] || usual));
    return {
      label,
      value: draft[field] ? String(draft[field]) : '',
      ask: wheel(label, values.map(String), start, (index) => change({ [field]: values[index] })),
    };
  };
  const [lowest, highest, usual] = heights[draft.gender as Gender] ?? [140, 210, 155];

  return {
    birthday: {
      label: 'dateOfBirth' as const,
      value: birthdayText(draft.birthday),
      ask: () =>
        screen.open(
          (close) => (
            <PickerSheet
              initial={new Date(`${isDate(draft.birthday) ? draft.birthday : '1982-09-01'}T12:00:00`)}
              close={close}
              onConfirm={(date) => change({ birthday: dateTimeText(date.getTime()).split(' ')[0] })}
            >
              {(date, choose) => <DatePicker selectedDate={date} onDateChange={choose} />}
            </PickerSheet>
          ),
          pickerFrame,
        ),
    },
    stature: numbers('peopleHeight', 'stature', lowest, highest, usual),
    weight: numbers('weight', 'weight', 35, 60, 45),
    bwh: {
      label: 'bwh' as const,
      value: draft.bwh ?? '',
      ask: () =>
        screen.open(
          (close) => (
            <PickerSheet initial={draft.bwh || '85-65-85'} close={close} onConfirm={(bwh) => change({ bwh })}>
              {(bwh, choose) => <BwhPicker selectedBWH={bwh} onDateChange={choose} />}
            </PickerSheet>
          ),
          pickerFrame,
        ),
    },
    choice(label: TextKey, field: Choice) {
      const values = choices[field]();
      return {
        label,
        value: choiceText(field, draft[field] as string),
        ask: wheel(
          label,
          values.map(({ value }) => value),
          choiceAt(field, draft[field] as string),
          (index) => change({ [field]: values[index].key }),
        ),
      };
    },
  };
}
