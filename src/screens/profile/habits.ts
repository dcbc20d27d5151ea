import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

type Habits = Partial<Record<TextKey, [chinese: string, english: string]>>;

const smoking: Habits = {
  noSmoking: ['从不吸烟', 'Never smoke'],
  smokeALittle: ['偶尔一根', 'Social smoker'],
  givingUpSmoking: ['戒烟中', 'Trying to quit'],
  chainSmoker: ['老烟枪', 'I love my smokes'],
};

const drinking: Habits = {
  noDrinking: ['滴酒不沾', 'Never drink'],
  drinkALittle: ['偶尔小酌', 'Rarely drink'],
  drinkForSociality: ['社交应酬', 'Social drinker'],
  talentForDrinking: ['品酒达人', 'I enjoy a quality drink'],
  neverDrunk: ['千杯不醉', 'Bring it on baby'],
  drinkLittle: ['一杯脸红', 'One shot wonder'],
};

/** Members saved their habits as a key, or as the text of their own language: everybody reads his own. */
const told =
  (habits: Habits) =>
  (stored: string | null | undefined): string | null | undefined => {
    const key = Object.keys(habits).find(
      (name) =>
        stored === name ||
        stored === name[0].toUpperCase() + name.slice(1) ||
        habits[name as TextKey]?.includes(stored ?? ''),
    );
    return key ? translate(key as TextKey) : stored;
  };

export const showSmoking = told(smoking);
export const showDrinking = told(drinking);
