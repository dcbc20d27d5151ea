import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PagedListView } from '../../components/list/PagedListView';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { LifestyleCollector } from '../../models/lifestyle';
import { CollectHeart } from './CollectHeart';

interface Props {
  route: { params: { merchantId: string | number } };
}

/** Everybody who wants to go there. */
export default observer(function CollectionScreen({ route }: Props) {
  const { merchantId } = route.params;
  const { lifestyleCollectionStore: store, selfStore } = createStores();
  useEffect(() => store.open(merchantId), [store, merchantId]);
  const { list, total } = store.users;
  const wants = list.some(({ user_id }) => String(user_id) === String(selfStore.userInfo?.id));
  const count = total ?? list.length;
  return (
    <Screen right={{ view: <CollectHeart dark id={merchantId} wants={wants} count={count} /> }}>
      <PagedListView
        paged={store.users}
        Row={Person}
        keyOf={({ user_id }) => user_id}
        ListHeaderComponent={
          <Text style={styles.title}>
            <Text style={styles.count}>{count}人</Text>收藏了这家店
          </Text>
        }
      />
    </Screen>
  );
});

const Person = observer(({ item }: { item: LifestyleCollector }) => (
  <Tap
    hitSlop={0}
    style={styles.row}
    onPress={() => ui.open('HomePage', { userID: item.user_id }, `HomePage${item.user_id}`)}
  >
    <UserAvatar user={{ ...item, id: item.user_id }} size={44 * W} />
    <Text numberOfLines={1} style={styles.name}>
      {item.nickname}
    </Text>
    {item.vip !== undefined && <VipShortBadge vip={item.vip} />}
  </Tap>
));

const styles = StyleSheet.create({
  title: { padding: 16 * W, fontSize: 22 * W, color: colors.ink },
  count: { fontWeight: '700', color: colors.goldInk },
  row: { ...Style.Shared.item, minHeight: 64 * W, gap: 12 * W },
  name: { maxWidth: 180 * W, fontSize: type.body, color: colors.ink },
});
