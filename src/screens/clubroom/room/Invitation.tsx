import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Button } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { colors, edge, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { openInviting } from '../../club/members/openInviting';

/** A club of one: there is nobody to talk to yet. */
export const Invitation = observer(({ clubId }: { clubId: string }) => (
  <ScrollView contentContainerStyle={styles.page}>
    <Text role="heading" style={styles.title}>
      {translate('myClub')}
    </Text>
    <Picture name="icon_empty_people_grey" width={64 * W} style={styles.picture} />
    <Text style={styles.nobody}>{translate('clubNoPerson')}</Text>
    <Text style={styles.text}>{translate('tryInvitePerson')}</Text>
    <Button text={translate('inviteNow')} onPress={() => openInviting(clubId)} style={styles.button} />
  </ScrollView>
));

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingBottom: 40 * W },
  title: { marginTop: 12 * W, fontSize: 28 * W, fontWeight: '700', color: colors.words },
  picture: { alignSelf: 'center', marginTop: 90 * W },
  nobody: {
    marginTop: 20 * W,
    fontSize: 18 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.words,
  },
  text: {
    marginTop: 10 * W,
    fontSize: 15 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.softWords,
  },
  button: { marginTop: 36 * W },
});
