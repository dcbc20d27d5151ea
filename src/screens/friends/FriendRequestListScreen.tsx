import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Heading } from '../../components/Heading';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Screen } from '../../components/screen/Screen';
import { useScrolled } from '../../components/screen/useScrolled';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { FriendRequestItem } from './FriendRequestItem';

/** The list of friend requests. New ones are added at the top while it is open. */
export default observer(function FriendRequestListScreen() {
  const { friendRequestStore, bubbleStore } = createStores();
  const [scrolled, onScroll] = useScrolled();

  useEffect(() => {
    friendRequestStore.isViewRequest = true;
    bubbleStore.clearFriendRequestNum();
    return () => {
      friendRequestStore.isViewRequest = false;
      friendRequestStore.clear();
    };
  }, [friendRequestStore, bubbleStore]);

  return (
    <Screen title={scrolled ? translate('newFriends') : ''}>
      <PagedListView
        loads
        paged={friendRequestStore.result}
        Row={FriendRequestItem}
        keyOf={({ id }) => id}
        ListHeaderComponent={<Heading text={translate('newFriends')} />}
        contentContainerStyle={styles.content}
        empty={
          <EmptyList type={EmptyListIconType.People} text={translate('notReceivedFriendRequest').trim()} />
        }
        onScroll={onScroll}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({ content: { paddingBottom: 24 } });
