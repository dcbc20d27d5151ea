import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { LetterList } from '../../components/list/LetterList';
import { Waiting } from '../../components/list/Waiting';
import { W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import type { Friend } from '../../models/friend';
import { entryHeight, FriendRequestEntry } from './FriendRequestEntry';
import { FriendRow, rowHeight } from './FriendRow';

const Row = ({ item }: { item: Friend }) => <FriendRow friend={item} />;
const keyOf = ({ user_id }: Friend) => user_id;

/** The member's friends by their initials. */
export const FriendSectionList = observer(() => {
  const { selfStore, appStore } = createStores();
  const { friendList } = selfStore;
  // Friends may have new names, also since an absence: the service doesn't send an event about that.
  const [failure, again] = useLoad(selfStore.loadFriends);
  useChange(appStore, 'comebacks', again);
  const groups = friendList?.list ?? [];
  return (
    <LetterList
      groups={groups.map(({ group, items }) => ({ title: group, data: items }))}
      Row={Row}
      rowHeight={rowHeight}
      keyOf={keyOf}
      header={<FriendRequestEntry />}
      headerHeight={entryHeight}
      empty={friendList ? undefined : <Waiting failure={failure} onRetry={again} />}
      footer={<View style={{ height: 50 + 52 * W }} />} // keeps the last row above the tab bar
    />
  );
});
