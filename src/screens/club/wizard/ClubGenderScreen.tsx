import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Chip } from '../../../components/controls/Chip';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { hyphenateService } from '../../../services/support/hyphenateService';
import { leaveChanged, saveClub } from './saveClub';

const limits = [
  { limit: 1, text: 'male' },
  { limit: 0, text: 'female' },
  { limit: 3, text: 'noLimit' },
] as const;

/** The setting of which gender may join a club. */
export default observer(function ClubGenderScreen({ route: { params } }: PageProps<'ClubGenderScreen'>) {
  const clubId = params.type === 'update' ? params.clubId : '';
  const { clubInfoStore, createClubStore } = createStores();
  const [old] = useState(() =>
    clubId ? (clubInfoStore.getClubInfo(clubId)?.gender_limit ?? 3) : createClubStore.gender_limit,
  );
  const [chosen, setChosen] = useState(old);
  const screen = useScreen();

  const next = async () => {
    if (!clubId) {
      createClubStore.setClubGender(chosen);
      return ui.open('ClubDescScreen', { type: 'create' });
    }
    if (chosen !== old) {
      if (!(await saveClub(clubId, { gender_limit: chosen }))) return;
      clubInfoStore.getClubInfoWithApi(clubId).catch(() => {}); // on failure, the club is loaded later
    }
    leaveChanged(screen);
  };

  return (
    <Screen
      title={translate('myClub')}
      right={{ text: translate('justHelp'), onPress: () => hyphenateService.present() }}
    >
      <View style={styles.page}>
        <Text style={styles.question}>{translate('whoCanJoinClub')}</Text>
        <View role="radiogroup" style={styles.pills}>
          {limits.map(({ limit, text }) => (
            <Chip
              key={limit}
              text={translate(text)}
              chosen={limit === chosen}
              onPress={() => setChosen(limit)}
              style={styles.pill}
            />
          ))}
        </View>
        <Button text={translate(clubId ? 'save' : 'continue')} onPress={next} />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, padding: 24 * W, rowGap: 32 * W, backgroundColor: colors.card },
  question: { fontSize: 16 * W, color: colors.words },
  pills: { flexDirection: 'row', columnGap: 12 * W },
  pill: { flex: 1 },
});
