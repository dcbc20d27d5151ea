import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { ProfileInfoRow } from '../../components/form/ProfileInfoRow';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user/SelfInfo';
import { dialogOf } from '../../services/overlay/dialogOf';
import { confirmDiscard } from '../../services/overlay/leaving';
import { underLoading } from '../../services/overlay/underLoading';
import { type PickedField, usePickers } from '../editor/usePickers';
import { isFilled, type Profile, saveProfile, skipProfile } from './profile';
import { RegistrationPage } from './RegistrationPage';

/** The optional profile form, after the application was approved. */
export default observer(function PerfectInformationScreen() {
  const [profile, setProfile] = useState<Profile>({});
  const isWoman = createStores().selfStore.isWoman();
  const longest = inChinese() ? 50 : 200;
  const set = (fields: Partial<SelfInfo>) => setProfile((old) => ({ ...old, ...fields }));
  const pick = usePickers({ record: profile, change: set });

  // A failure needs no handling here: the app reports it, and the form keeps its values.
  const confirm = () => underLoading(() => saveProfile(profile).catch(() => {}));
  const skip = async () => {
    const { type } = await ui.ask(dialogOf('confirmToSkip', 'matchingRateForUsers', 'cancel', 'jump'));
    if (type === 'cancel') await underLoading(() => skipProfile().catch(() => {}));
  };

  const choice = ({ label, value, ask }: PickedField, unit = '') => (
    <ProfileInfoRow
      left={translate(label)}
      content={value && value + unit}
      _text={translate('unselected')}
      onPicker={ask}
    />
  );
  const input = (
    label: TextKey,
    field: 'education' | 'trade' | 'position' | 'school' | 'interest',
    isFilterText = true,
  ) => (
    <ProfileInfoRow
      left={translate(label)}
      _placeholder={translate('unfilledLong')}
      inputMaxLength={longest}
      isFilterText={isFilterText}
      onChangeText={(text) => set({ [field]: text })}
    />
  );
  const text = (label: TextKey, field: 'introduction' | 'signature', placeholder?: string) => (
    <CountedField
      dark
      edge={0}
      aria-label={translate(label)}
      placeholder={placeholder}
      maxLength={longest}
      value={profile[field] ?? ''}
      count={profile[field]?.length ?? 0}
      onChangeText={(typed) => set({ [field]: typed })}
    />
  );
  return (
    <RegistrationPage
      avoidKeyboard
      title={translate('congratulationsOnYourCertification')}
      question={isFilled(profile) && confirmDiscard}
    >
      <Text style={styles.hint}>{translate('increaseYourAttraction')}</Text>

      <Section title="basicInfo" />
      {choice(pick.birthday)}
      {input('education', 'education')}
      {input('tradeText', 'trade')}
      {input('positionText', 'position')}
      {input('schoolText', 'school')}
      {choice(pick.number('peopleHeight', 'stature', 140, 250, 140), ' cm')}
      {isWoman && choice(pick.weight, ' kg')}
      {isWoman && choice(pick.bwh)}
      {choice(pick.pet)}
      {choice(pick.sports)}

      <Section title="introductionText" />
      {text('introductionText', 'introduction')}

      <Section title="habits" />
      {input('interests', 'interest', false)}
      {choice(pick.choice('smoking', 'smoking'))}
      {choice(pick.choice('drinking', 'drinking'))}

      <Section title="signature" />
      {text('signature', 'signature', translate('enterSignature'))}

      <Button
        dark
        text={translate('finished')}
        dimmed={!isFilled(profile)}
        onPress={confirm}
        style={styles.confirm}
      />
      <Tap onPress={skip} style={styles.skip}>
        <Text style={styles.skipText}>{translate('jump')}</Text>
      </Tap>
      <View style={styles.end} />
    </RegistrationPage>
  );
});

const Section = ({ title }: { title: TextKey }) => (
  <Text role="heading" aria-level={2} style={styles.section}>
    {translate(title)}
  </Text>
);

const styles = StyleSheet.create({
  hint: { marginTop: -12 * W, fontSize: type.body, lineHeight: 21 * W, color: colors.nightSoftWords },
  section: {
    marginTop: 32 * W,
    marginBottom: 8 * W,
    fontSize: type.title,
    fontWeight: '700',
    color: colors.nightWords,
  },
  confirm: { marginTop: 40 * W },
  skip: { alignSelf: 'flex-end', marginTop: 16 * W, paddingVertical: 8 * W },
  skipText: { fontSize: type.body, color: colors.nightSoftWords },
  end: { height: 120 },
});
