import { observer } from 'mobx-react-lite';
import { partyApi } from '../../../api/partyApi';
import { NoContacts } from '../../../components/list/EmptyList';
import { RowList } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { useLoaded } from '../../../components/useLoad';
import { MemberRow } from '../../../components/user/MemberRow';
import { eventConfig } from '../../../core/eventConfig';
import type { PageProps } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { PartyMember } from '../../../models/party';
import { isMe } from '../../../services/user/isMe';

/** The choice of a guest to mention. The result goes to the input bar that opened the page. */
export default observer(function PartyMembersListScreen({ route }: PageProps<'PartyMembersListScreen'>) {
  const { partyId } = route.params;
  const screen = useScreen();
  const choose = ({ user }: PartyMember) => {
    eventConfig.emitChatIsTipedEvent('party', false, user);
    screen.close();
  };
  const [members, failure, again] = useLoaded(async () => {
    const { list } = await partyApi.getPartyMemberList(partyId);
    return list.filter(({ user }) => user && !isMe(user.id));
  }, [partyId]);
  return (
    <Screen title={translate('chooseRemindPeople').trim()}>
      <RowList
        data={members}
        initialNumToRender={20}
        keyExtractor={({ user }) => String(user.id)}
        renderItem={({ item }) => <MemberRow user={item.user} onPress={() => choose(item)} />}
        ListEmptyComponent={members ? <NoContacts /> : <Waiting failure={failure} onRetry={again} />}
      />
    </Screen>
  );
});
