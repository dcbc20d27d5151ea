import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { edge, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** Shown in place of the chat while the owner is the club's only member. */
export const Invitation = observer(({ clubId }: { clubId: string }) => (
  <ScrollView contentContainerStyle={styles.page}>
    <Heading text={translate('myClub')} edge={0} />
    <EmptyList
      type={EmptyListIconType.People}
      title={translate('clubNoPerson')}
      text={translate('tryInvitePerson')}
    />
    <Button text={translate('inviteNow')} onPress={() => ui.open('ClubInvitingMembers', { clubId })} />
  </ScrollView>
));

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingBottom: 40 * W },
});
