import { observer } from 'mobx-react-lite';
import { FieldRow } from '../../components/form/FieldRow';
import { Group } from '../../components/Rows';
import { colors } from '../../components/theme';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { BodyRows, DraftScreen, PickRow } from './DraftScreen';
import { hasOnlyLetters } from './fields';
import { useDraft } from './useDraft';
import { usePickers } from './usePickers';

const lengthOf = (text: string | null | undefined) => text?.length ?? 0;

/** Returns the error text for the first invalid field. */
function faultOf({ education, profession, interest }: SelfInfo): TextKey | undefined {
  if (lengthOf(education) > 20) return 'education20Words';
  if (lengthOf(profession) > 20) return 'job20Words';
  if (!hasOnlyLetters(profession ?? '')) return 'professionSupport';
  if (!hasOnlyLetters(education ?? '')) return 'educationSupport';
  return lengthOf(interest) > 30 ? 'interestsLengthAlert' : undefined;
}

/** The editor of the personal details only. */
export default observer(function PersonalDetailsScreen() {
  const draft = useDraft();
  const pick = usePickers(draft);
  const { record, change } = draft;
  const isWoman = record.gender === Gender.woman;

  const save = () => {
    const fault = faultOf(record);
    if (fault) return ui.toast(translate(fault));
    return draft.save();
  };
  const field = (label: TextKey, name: 'education' | 'profession' | 'interest') => (
    <FieldRow
      text={translate(label)}
      placeholder={translate('unfilledLong')}
      placeholderTextColor={colors.goldInk}
      returnKeyType="done"
      value={String(record[name] ?? '')}
      onChangeText={(text) => change({ [name]: text })}
    />
  );
  return (
    <DraftScreen title="personalDetail" draft={draft} onSave={save}>
      <Group>
        <BodyRows gender={record.gender} pick={pick} />
        {field('education', 'education')}
        {field('occupation', 'profession')}
        {!isWoman && <PickRow {...pick.choice('annualIncome', 'annual_income')} />}
        {!isWoman && <PickRow {...pick.choice('netWorth', 'asset')} />}
        <PickRow {...pick.choice('lifeStyle', 'lifestyle')} />
        {field('interests', 'interest')}
        <PickRow {...pick.choice('smoking', 'smoking')} />
        <PickRow {...pick.choice('drinking', 'drinking')} />
      </Group>
    </DraftScreen>
  );
});
