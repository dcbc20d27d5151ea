import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { LetterList } from '../../components/list/LetterList';
import { Waiting } from '../../components/list/Waiting';
import { Style, W } from '../../components/theme';
import { useFreshLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import type { Friend } from '../../models/friend';
import { entryHeight, FriendRequestEntry } from './FriendRequestEntry';
import { FriendRow, rowHeight } from './FriendRow';

const Row = ({ item }: { item: Friend }) => <FriendRow friend={item} />;
const keyOf = ({ user_id }: Friend) => user_id;

/** The member's friends by their initials. */
export const FriendSectionList = observer(() => {
  const { selfStore } = createStores();
  const { friendList } = selfStore;
  const [failure, again] = useFreshLoad(selfStore.refreshFriends);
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
      footer={<View style={styles.belowTabs} />}
    />
  );
});

/** Keeps the last row above the tab bar. */
const styles = StyleSheet.create({ belowTabs: { height: 50 + 52 * W - Style.Constants.tabsBelow } });
