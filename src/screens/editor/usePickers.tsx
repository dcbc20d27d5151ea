import { askBirthday, askMeasurements, askOnWheel } from '../../components/form/PickerSheet';
import { getSimpleDataArray } from '../../components/form/profileValueLists';
import { useScreen } from '../../components/screen/useScreen';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender, type SelfInfo, type Sport } from '../../models/user';
import { type Choice, choiceAt, choices, choiceText } from './fields';

const noBirthday = '0000-00-00';
const heights = { [Gender.man]: [150, 210, 165], [Gender.woman]: [140, 190, 155] };

const isDate = (birthday: string | null | undefined): birthday is string =>
  !!birthday && birthday !== noBirthday;

/** Formats a date like "1982-09-01" for the current language. */
function birthdayText(birthday: string | null | undefined): string {
  if (!isDate(birthday)) return '';
  const [year, month, day] = birthday.split('-');
  return translate('formatDate').replace('YYYY', year).replace('MM', month).replace('DD', day);
}

/** A row that opens a picker for its value. */
export interface PickedField {
  label: TextKey;
  /** The current value; empty while none is chosen. */
  value: string;
  ask: () => void;
}
export type Pickers = ReturnType<typeof usePickers>;

interface EditedRecord {
  record: Partial<SelfInfo>;
  change: (fields: Partial<SelfInfo>) => void;
}

/** Returns the rows of all fields that are chosen, not typed. */
export function usePickers({ record, change }: EditedRecord) {
  const screen = useScreen();
  const wheel = (label: TextKey, items: string[], start: number, onConfirm: (index: number) => void) => () =>
    askOnWheel(screen, { label: translate(label), items, start, onConfirm });
  const number = (
    label: TextKey,
    field: 'stature' | 'weight',
    from: number,
    to: number,
    usual: number,
  ): PickedField => {
    const values = getSimpleDataArray(from, to);
    const start = values.indexOf(record[field] || usual);
    return {
      label,
      value: record[field] ? String(record[field]) : '',
      ask: wheel(label, values.map(String), start, (index) => change({ [field]: values[index] })),
    };
  };
  const [lowest, highest, usual] = heights[record.gender as Gender] ?? [140, 210, 155];

  const askPet = async () => {
    const pet = await ui.choose('EditPetScreen', { petType: record.pet_type, petName: record.pet_name });
    if (pet) change({ pet_type: pet.petType, pet_name: pet.petName });
  };
  const sports = (record.sports ?? []) as Sport[];
  const askSports = async () => {
    const chosen = await ui.choose('EditSportScreen', { sports });
    if (chosen) change({ sports: chosen });
  };

  return {
    number,
    birthday: {
      label: 'dateOfBirth' as const,
      value: birthdayText(record.birthday),
      ask: () =>
        askBirthday(screen, isDate(record.birthday) ? record.birthday : '1982-09-01', (birthday) =>
          change({ birthday }),
        ),
    },
    stature: number('peopleHeight', 'stature', lowest, highest, usual),
    weight: number('weight', 'weight', 35, 60, 45),
    bwh: {
      label: 'bwh' as const,
      value: record.bwh ?? '',
      ask: () => askMeasurements(screen, record.bwh || '85-65-85', (bwh) => change({ bwh })),
    },
    pet: {
      label: 'petText' as const,
      value: record.pet_name ? `${record.pet_type} ${record.pet_name}` : '',
      ask: askPet,
    },
    sports: {
      label: 'sportText' as const,
      value: sports.map(({ ch_title, en_title }) => (inChinese() ? ch_title : en_title)).join(' '),
      ask: askSports,
    },
    choice(label: TextKey, field: Choice): PickedField {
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
