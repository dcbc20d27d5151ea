import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { askBirthday, askMeasurements, askOnWheel } from '../../components/form/PickerSheet';
import { ProfileInfoRow } from '../../components/form/ProfileInfoRow';
import {
  getdring,
  getSimpleDataArray,
  getsmoking,
  type ProfileValue,
} from '../../components/form/profileValueLists';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { useLoading } from '../../components/useLoading';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender } from '../../models/user';
import { dialogOf } from '../../services/overlay/dialogOf';
import { isFilled, type Profile, saveProfile, skipProfile } from './profile';
import { RegistrationPage } from './RegistrationPage';

const heights = getSimpleDataArray(140, 250);
const weights = getSimpleDataArray(35, 60);
const usualWeight = 45;

/** "1982-09-01", as one writes it here. */
function birthdayText(birthday: string): string {
  const [year, month, day] = birthday.split('-');
  return translate('formatDate').replace('YYYY', year).replace('MM', month).replace('DD', day);
}

/** Approved: who likes tells more of himself before he comes in. */
export default observer(function PerfectInformationScreen() {
  const [profile, setProfile] = useState<Profile>({});
  const screen = useScreen();
  const loading = useLoading();
  const isWoman = createStores().selfStore.userInfo?.gender === Gender.woman;
  const longest = inChinese() ? 50 : 200;
  const set = (fields: Profile) => setProfile((old) => ({ ...old, ...fields }));

  const onWheel = (label: TextKey, items: string[], start: number, onConfirm: (index: number) => void) =>
    askOnWheel(screen, { label: translate(label), items, start, onConfirm });
  const askPet = async () => {
    const pet = await ui.choose('EditPetScreen', { petType: profile.pet_type, petName: profile.pet_name });
    if (pet) set({ pet_type: pet.petType, pet_name: pet.petName });
  };
  const askSports = async () => {
    const sports = await ui.choose('EditSportScreen', { sports: profile.sports });
    if (sports) set({ sports });
  };

  // What goes wrong is told app-wide, and the form stays as it is.
  const confirm = () => loading(() => saveProfile(profile).catch(() => {}));
  const skip = async () => {
    const { type } = await ui.ask(dialogOf('confirmToSkip', 'matchingRateForUsers', 'cancel', 'jump'));
    if (type === 'cancel') loading(() => skipProfile().catch(() => {}));
  };

  const choice = (label: TextKey, content: string | undefined, onPicker: () => void) => (
    <ProfileInfoRow
      left={translate(label)}
      content={content}
      _text={translate('unselected')}
      onPicker={onPicker}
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
  const habit = (label: TextKey, field: 'smoking' | 'drinking', values: ProfileValue[]) =>
    choice(label, values.find(({ key }) => key === profile[field])?.value, () =>
      onWheel(
        label,
        values.map(({ value }) => value),
        0,
        (index) => set({ [field]: values[index].key }),
      ),
    );

  const { birthday, stature, weight, bwh, pet_type, pet_name, sports } = profile;
  const sportNames = sports?.map(({ ch_title, en_title }) => (inChinese() ? ch_title : en_title)).join(' ');
  return (
    <RegistrationPage avoidKeyboard title={translate('congratulationsOnYourCertification')}>
      <Text style={styles.hint}>{translate('increaseYourAttraction')}</Text>

      <Section title="basicInfo" />
      {choice('dateOfBirth', birthday ? birthdayText(birthday) : undefined, () =>
        askBirthday(screen, '1982-09-01', (birthday) => set({ birthday })),
      )}
      {input('education', 'education')}
      {input('tradeText', 'trade')}
      {input('positionText', 'position')}
      {input('schoolText', 'school')}
      {choice('peopleHeight', stature ? `${stature} cm` : undefined, () =>
        onWheel('peopleHeight', heights.map(String), 0, (index) => set({ stature: heights[index] })),
      )}
      {isWoman && (
        <>
          {choice('weight', weight ? `${weight} kg` : undefined, () =>
            onWheel('weight', weights.map(String), weights.indexOf(usualWeight), (index) =>
              set({ weight: weights[index] }),
            ),
          )}
          {choice('bwh', bwh ?? undefined, () => askMeasurements(screen, '85-65-85', (bwh) => set({ bwh })))}
        </>
      )}
      {choice('petText', pet_type && pet_name ? `${pet_type} ${pet_name}` : undefined, askPet)}
      {choice('sportText', sportNames, askSports)}

      <Section title="introductionText" />
      {text('introductionText', 'introduction')}

      <Section title="habits" />
      {input('interests', 'interest', false)}
      {habit('smoking', 'smoking', getsmoking())}
      {habit('drinking', 'drinking', getdring())}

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
