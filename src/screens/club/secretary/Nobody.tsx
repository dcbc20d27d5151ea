import { observer } from 'mobx-react-lite';
import { NoContacts } from '../../../components/list/EmptyList';
import { Waiting } from '../../../components/list/Waiting';
import { createStores } from '../../../core/registry';
import type { useClubMembers } from '../useClubMembers';

interface Props {
  clubId: string;
  loading: ReturnType<typeof useClubMembers>;
}

/**
 * Shown for an empty list of a club's members. A club always has members: if the store knows none, they are
 * still loading.
 */
export const Nobody = observer(({ clubId, loading: [failure, again] }: Props) => {
  const hasMembers = createStores().clubMemberListStore.getClubMembers(clubId).length > 0;
  return hasMembers ? <NoContacts /> : <Waiting failure={failure} onRetry={again} />;
});
