import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { Step } from './Step';
import { leaveChanged, saveClub } from './saveClub';
import { TextArea } from './TextArea';

const longest = 100;

/** The second step of creating a club: its description. */
export default observer(function ClubDescScreen({ route: { params } }: PageProps<'ClubDescScreen'>) {
  const clubId = params.type === 'update' ? params.clubId : '';
  const { clubInfoStore, createClubStore } = createStores();
  const [old] = useState(() => (clubId ? clubInfoStore.getClubNotice(clubId) : createClubStore.notice) ?? '');
  const [notice, setNotice] = useState(old);
  const screen = useScreen();
  const isChanged = clubId !== '' && notice !== (clubInfoStore.getClubNotice(clubId) ?? '');
  const left = longest - notice.length;

  const next = async () => {
    if (!notice.trim()) return ui.toast(translate('enterYourClubNotice'));
    if (!clubId) {
      createClubStore.setClubNotice(notice);
      return ui.open('ClubTimeScreen', { type: 'create' });
    }
    if (notice !== old) {
      if (!(await saveClub(clubId, { notice }))) return;
      clubInfoStore.setClubNotice(clubId, notice);
    }
    leaveChanged(screen);
  };

  return (
    <Step
      number={clubId ? undefined : 2}
      title="clubNotice"
      question={isChanged && confirmDiscard}
      disabled={left < 0 || left === longest}
      onNext={next}
    >
      <TextArea value={notice} onChangeText={setNotice} placeholder={translate('enterYourClubNotice1')} />
      <Text style={[styles.left, left < 0 && styles.over]}>{left}</Text>
    </Step>
  );
});

const styles = StyleSheet.create({
  left: { marginTop: 8 * W, textAlign: 'right', fontSize: 13 * W, color: colors.nightSoftWords },
  over: { color: colors.danger },
});
