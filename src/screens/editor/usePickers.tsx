import { askBirthday, askMeasurements, askOnWheel } from '../../components/form/PickerSheet';
import { getSimpleDataArray } from '../../components/form/profileValueLists';
import { useScreen } from '../../components/screen/useScreen';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender } from '../../models/user';
import { type Choice, choiceAt, choices, choiceText } from './fields';
import type { Draft } from './useDraft';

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

/** A value, and how the member is asked for another one. */
export interface Pick {
  label: TextKey;
  /** Empty while there is none. */
  value: string;
  ask: () => void;
}
export type Pickers = ReturnType<typeof usePickers>;

/** What is chosen on wheels: each row says what it shows and how it asks. */
export function usePickers({ record, change }: Draft) {
  const screen = useScreen();
  const wheel = (label: TextKey, items: string[], start: number, onConfirm: (index: number) => void) => () =>
    askOnWheel(screen, { label: translate(label), items, start, onConfirm });
  const numbers = (
    label: TextKey,
    field: 'stature' | 'weight',
    from: number,
    to: number,
    usual: number,
  ): Pick => {
    const values = getSimpleDataArray(from, to);
    const start = values.indexOf(Number(record[field] || usual));
    return {
      label,
      value: record[field] ? String(record[field]) : '',
      ask: wheel(label, values.map(String), start, (index) => change({ [field]: values[index] })),
    };
  };
  const [lowest, highest, usual] = heights[record.gender as Gender] ?? [140, 210, 155];

  return {
    birthday: {
      label: 'dateOfBirth' as const,
      value: birthdayText(record.birthday),
      ask: () =>
        askBirthday(screen, isDate(record.birthday) ? record.birthday : '1982-09-01', (birthday) =>
          change({ birthday }),
        ),
    },
    stature: numbers('peopleHeight', 'stature', lowest, highest, usual),
    weight: numbers('weight', 'weight', 35, 60, 45),
    bwh: {
      label: 'bwh' as const,
      value: record.bwh ?? '',
      ask: () => askMeasurements(screen, record.bwh || '85-65-85', (bwh) => change({ bwh })),
    },
    choice(label: TextKey, field: Choice): Pick {
      const values = choices[field]();
      return {
        label,
        value: choiceText(field, record[field] as string),
        ask: wheel(
          label,
          values.map(({ value }) => value),
          choiceAt(field, record[field] as string),
          (index) => change({ [field]: values[index].key }),
        ),
      };
    },
  };
}
