import { observer } from 'mobx-react-lite';
import { clubApi } from '../../../api/clubApi';
import { Button } from '../../../components/Button';
import { RowList } from '../../../components/list/RowList';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { useScreen } from '../../../components/screen/useScreen';
import { PersonRow } from '../../../components/user/PersonRow';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ClubMemberType } from '../../../models/club';
import { setRoles } from '../../../services/club/setRoles';
import { confirm } from '../../../services/overlay/dialogOf';
import { underLoading } from '../../../services/overlay/underLoading';
import { useClubMembers } from '../useClubMembers';
import { Nobody } from './Nobody';
import { tellSecretaryFailure } from './secretaries';

/**
 * The list in which a club's secretaries are removed. When the last one is removed, the page of the
 * secretaries' settings closes too.
 */
export default observer(function ClubManageSecretaryScreen({
  route,
}: PageProps<'ClubManageSecretaryScreen'>) {
  const { clubId } = route.params;
  const { clubMemberListStore } = createStores();
  const screen = useScreen();
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);

  const loading = useClubMembers(clubId);

  const remove = async (id: string) => {
    if (!(await confirm('removeSecretary', 'removeSecretaryContent', 'backOut', 'cancel', { look: 'dark' })))
      return;
    await underLoading(async () => {
      try {
        await clubApi.removeClubSecretaries(clubId, [id]);
        setRoles(clubId, [id], ClubMemberType.Normal);
        ui.toast(translate('backOutSuccessfully'), 'success');
        if (clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary).length) return;
        screen.close(2);
      } catch (failure) {
        tellSecretaryFailure(failure);
      }
    });
  };

  return (
    <Screen
      title={translate('clubSecretary')}
      right={{
        text: translate('onlyAdd'),
        onPress: () => ui.openAbove('ClubAddSecretaryScreen', { clubId, type: 'update' }),
      }}
    >
      <RowList
        ListFooterComponent={TickerRoom}
        data={secretaries}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item: { id, nickname } }) => (
          <PersonRow
            user={{ id }}
            name={nickname}
            end={<Button small outlined text={translate('backOut')} onPress={() => remove(String(id))} />}
          />
        )}
        ListEmptyComponent={<Nobody clubId={clubId} loading={loading} />}
      />
    </Screen>
  );
});
