import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { NoContacts } from '../../../components/list/EmptyList';
import { Waiting } from '../../../components/list/Waiting';
import { useLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';

/** A list without rows. A club has members: while there are none, they haven't come. */
export const Nobody = observer(({ clubId }: { clubId: string }) => {
  const { clubMemberListStore: store } = createStores();
  const load = useCallback(async () => {
    await store.getClubMembersWithApi(clubId);
    if (!store.getClubMembers(clubId).length) throw new Error('No members have come');
  }, [store, clubId]);
  const [failure, again] = useLoad(load);
  return store.getClubMembers(clubId).length ? <NoContacts /> : <Waiting failure={failure} onRetry={again} />;
});
