import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { EndInput } from '../../components/form/EndInput';
import { Group } from '../../components/Rows';
import { colors, Style, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { BodyRows, DraftScreen, PickRow } from './DraftScreen';
import { hasOnlyLetters } from './fields';
import { useDraft } from './useDraft';
import { usePickers } from './usePickers';

const lengthOf = (text: string | null | undefined) => text?.length ?? 0;

/** The first thing that is wrong with what was typed. */
function faultOf({ education, profession, interest }: SelfInfo): TextKey | undefined {
  if (lengthOf(education) > 20) return 'education20Words';
  if (lengthOf(profession) > 20) return 'job20Words';
  if (!hasOnlyLetters(profession ?? '')) return 'professionSupport';
  if (!hasOnlyLetters(education ?? '')) return 'educationSupport';
  return lengthOf(interest) > 30 ? 'interestsLengthAlert' : undefined;
}

/** The personal details alone, on one page. */
export default observer(function PersonalDetailsScreen() {
  const draft = useDraft();
  const pick = usePickers(draft);
  const { record, change } = draft;
  const isWoman = record.gender === Gender.woman;

  const save = () => {
    const fault = faultOf(record);
    if (fault) ui.toast(translate(fault));
    else draft.save();
  };
  const field = (label: TextKey, name: 'education' | 'profession' | 'interest') => (
    <View style={styles.row}>
      <Text style={styles.label}>{translate(label)}</Text>
      <EndInput
        aria-label={translate(label)}
        placeholder={translate('unfilledLong')}
        placeholderTextColor={colors.goldInk}
        returnKeyType="done"
        value={String(record[name] ?? '')}
        onChangeText={(text) => change({ [name]: text })}
      />
    </View>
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

const styles = StyleSheet.create({
  row: { ...Style.Shared.item, minHeight: 54 * W, gap: 8 * W },
  label: { fontSize: type.body, color: colors.inkSoft },
});
