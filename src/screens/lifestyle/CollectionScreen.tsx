import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { PagedListView } from '../../components/list/PagedListView';
import { useSharedList } from '../../components/list/useSharedList';
import { Screen } from '../../components/screen/Screen';
import { colors, W } from '../../components/theme';
import { PersonRow } from '../../components/user/PersonRow';
import { VipShortBadge } from '../../components/user/Tags';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { LifestyleCollector } from '../../models/lifestyle';
import { openHomePage } from '../../services/user/openHomePage';
import { LifestyleCollectHeart } from './LifestyleCollectHeart';

/** The members who want to visit a place. */
export default observer(function CollectionScreen({ route }: PageProps<'CollectionScreen'>) {
  const { merchantId, detailScreen = false } = route.params;
  const { lifestyleCollectionStore: store, lifestyleDetailStore, lifestyleListStore } = createStores();
  useSharedList(store.users, merchantId);
  const { detail } = lifestyleDetailStore;
  const { is_collect } = (detailScreen ? detail : lifestyleListStore.merchant(merchantId)?.info) ?? {};
  const heart = (
    <LifestyleCollectHeart
      dark
      id={merchantId}
      wants={is_collect === 1}
      count={detailScreen ? detail?.collected_num : undefined}
    />
  );
  return (
    <Screen right={{ view: heart }}>
      <PagedListView
        paged={store.users}
        Row={Person}
        keyOf={({ user_id }) => user_id}
        ListHeaderComponent={
          <Text role="heading" style={styles.title}>
            <Text style={styles.count}>{whenKnown(store.users.total, (count) => `${count}人`)}</Text>
            {translate('savedThisPlace')}
          </Text>
        }
      />
    </Screen>
  );
});

const Person = observer(({ item }: { item: LifestyleCollector }) => (
  <PersonRow
    plain
    user={{ ...item, id: item.user_id }}
    tags={item.vip !== undefined && <VipShortBadge vip={item.vip} />}
    onPress={() => openHomePage(item.user_id)}
  />
));

const styles = StyleSheet.create({
  title: { padding: 16 * W, fontSize: 22 * W, color: colors.words },
  count: { fontWeight: '700', color: colors.goldInk },
});
