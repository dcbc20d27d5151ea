import { observer } from 'mobx-react-lite';
import { clubApi } from '../../api/clubApi';
import { LetterList } from '../../components/list/LetterList';
import { Waiting } from '../../components/list/Waiting';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useLoaded } from '../../components/useLoad';
import { MemberRow, rowHeight } from '../../components/user/MemberRow';
import { eventConfig } from '../../core/eventConfig';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { ClubUser } from '../../models/club';
import { ClubUtil } from '../../services/club/ClubUtil';

const keyOf = ({ id }: ClubUser) => String(id);

/** The choice of a member to mention. The result goes to the input bar that opened the page. */
export default observer(function ClubTipMembersListScreen({ route }: PageProps<'ClubTipMembersListScreen'>) {
  const { clubId } = route.params;
  const [members, failure, again] = useLoaded(() => clubApi.getFriendListFromApi(clubId), [clubId]);
  return (
    <Screen title={translate('chooseRemindPeople').trim()}>
      {members ? (
        <LetterList
          groups={(members.list ?? []).map(({ group, members }) => ({ title: group, data: members }))}
          Row={Member}
          rowHeight={rowHeight}
          keyOf={keyOf}
        />
      ) : (
        <Waiting failure={failure} onRetry={again} />
      )}
    </Screen>
  );
});

const Member = observer(({ item }: { item: ClubUser }) => {
  const screen = useScreen();
  const choose = () => {
    eventConfig.emitChatIsTipedEvent('club', false, item);
    screen.close();
  };
  return (
    <MemberRow
      user={item}
      role={ClubUtil.changeAvatarTypeByMemberType(item.type)}
      rest={1000}
      onPress={choose}
    />
  );
});
