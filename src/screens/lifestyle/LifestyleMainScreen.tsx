import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, Style, W } from '../../components/theme';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { LifestyleMerchantCard } from './LifestyleMerchantCard';

/** So many tabs stand side by side; more of them scroll. */
const fitting = 5;

/** Places that the club opens doors to. */
export default observer(function LifestyleMainScreen() {
  const { lifestyleListStore: store } = createStores();
  useEffect(() => {
    store.preLoadLifestyle().catch(() => {});
  }, [store]);
  return (
    <Screen
      title={translate('lifestyle')}
      left={{
        icon: 'icon_grey_back',
        label: translate('backApp'),
        onPress: () => ui.reset(NavigationType.Discover),
      }}
      right={{
        text: translate('mySchedule'),
        onPress: () => ui.open('MyLifestyleScreen', undefined, 'MyLifestyleScreen'),
      }}
    >
      {store.tabs.length > 0 && <Tabs />}
      {store.currentTab !== undefined && <Merchants key={store.currentTab} tab={store.currentTab} />}
    </Screen>
  );
});

const Tabs = observer(() => {
  const { lifestyleListStore: store } = createStores();
  const width = (Style.Constants.windowWidth - 8) / Math.min(fitting, store.tabs.length);
  return (
    <View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} role="tablist" style={styles.tabs}>
        {store.tabs.map(({ id, name }) => {
          const active = id === store.currentTab;
          return (
            <Tap
              key={id}
              role="tab"
              aria-selected={active}
              hitSlop={0}
              onPress={() => store.setCurrentTab(id)}
              style={[styles.tab, { width }]}
            >
              <Text style={[styles.name, active && styles.active]}>{name}</Text>
              <View style={[styles.line, active && styles.shown]} />
            </Tap>
          );
        })}
      </ScrollView>
    </View>
  );
});

const noWords = { refreshing: '', noMoreData: '' };

const Merchants = observer(({ tab }: { tab: string | number }) => {
  const list = createStores().lifestyleListStore.listOf(tab);
  useEffect(() => {
    list.load();
  }, [list]);
  return (
    <PagedListView
      paged={list}
      Row={LifestyleMerchantCard}
      keyOf={({ id }) => id}
      footerTexts={noWords}
      empty={<EmptyList type={EmptyListIconType.File} text={translate('noInfo')} />}
    />
  );
});

const styles = StyleSheet.create({
  tabs: { flexGrow: 0 },
  tab: { height: 44 * W, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 15 * W, color: colors.grey },
  active: { fontSize: 16 * W, fontWeight: '600', color: colors.goldInk },
  line: { width: 24 * W, height: 2, marginTop: 5 * W },
  shown: { backgroundColor: colors.gold },
});
