import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { Waiting } from '../../../components/list/Waiting';
import { useLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';

/** A list without rows. A club has members: while there are none, they haven't come. */
export const Nobody = observer(({ clubId }: { clubId: string }) => {
  const { clubMemberListStore: store } = createStores();
  const load = useCallback(async () => {
    await store.getClubMembersWithApi(clubId);
    if (!store.getClubMembers(clubId).length) throw new Error('No members have come');
  }, [store, clubId]);
  const [failure, again] = useLoad(load);
  return store.getClubMembers(clubId).length ? (
    <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
  ) : (
    <Waiting failure={failure} onRetry={again} />
  );
});
