import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { FieldRow } from '../../components/form/FieldRow';
import { Group, Heading, Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { colors } from '../../components/theme';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { hasOnlyLetters } from './fields';
import { useDraft } from './useDraft';
import { usePickers } from './usePickers';

const longest = (text: string | null | undefined) => text?.length ?? 0;

/** The first thing that is wrong with what was typed. */
function faultOf({ education, profession, interest }: SelfInfo): TextKey | undefined {
  if (longest(education) > 20) return 'education20Words';
  if (longest(profession) > 20) return 'job20Words';
  if (!hasOnlyLetters(profession ?? '')) return 'professionSupport';
  if (!hasOnlyLetters(education ?? '')) return 'educationSupport';
  return longest(interest) > 30 ? 'interestsLengthAlert' : undefined;
}

/** The personal details alone, on one page. */
export default observer(function PersonalDetailsScreen() {
  const { draft, change, isChanged, save, leave } = useDraft();
  const pick = usePickers(draft, change);
  const isWoman = draft.gender === Gender.woman;

  const confirm = () => {
    const fault = faultOf(draft);
    if (fault) ui.toast(translate(fault));
    else save();
  };
  const pickRow = ({ label, value, ask }: { label: TextKey; value: string; ask: () => void }) => (
    <Row text={translate(label)} value={value || translate('unselected').trim()} onPress={ask} />
  );
  const field = (label: TextKey, name: 'education' | 'profession' | 'interest') => (
    <FieldRow
      text={translate(label)}
      placeholder={translate('unfilledLong')}
      placeholderTextColor={colors.goldInk}
      returnKeyType="done"
      value={String(draft[name] ?? '')}
      onChangeText={(text) => change({ [name]: text })}
    />
  );
  return (
    <Screen
      avoidKeyboard
      left={{ icon: 'icon_grey_back', label: translate('backApp'), onPress: leave }}
      right={{ text: translate('save'), onPress: confirm, disabled: !isChanged, gold: true }}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        <Heading text={translate('personalDetail')} />
        <Group>
          <Row text={translate('gender')} value={translate(isWoman ? 'female' : 'male')} />
          {pickRow(pick.birthday)}
          {pickRow(pick.stature)}
          {isWoman && pickRow(pick.weight)}
          {isWoman && pickRow(pick.bwh)}
          {field('education', 'education')}
          {field('occupation', 'profession')}
          {!isWoman && pickRow(pick.choice('annualIncome', 'annual_income'))}
          {!isWoman && pickRow(pick.choice('netWorth', 'asset'))}
          {pickRow(pick.choice('lifeStyle', 'lifestyle'))}
          {field('interests', 'interest')}
          {pickRow(pick.choice('smoking', 'smoking'))}
          {pickRow(pick.choice('drinking', 'drinking'))}
        </Group>
      </ScrollView>
    </Screen>
  );
});
