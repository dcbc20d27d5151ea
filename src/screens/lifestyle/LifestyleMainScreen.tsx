import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Waiting } from '../../components/list/Waiting';
import { useAnimatedValue } from '../../components/motion';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Pager } from '../../components/Pager';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useLoad } from '../../components/useLoad';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { LifestyleMerchantCard } from './LifestyleMerchantCard';
import { LifestyleTabBar } from './LifestyleTabBar';

/** The list of places with offers for members. A touched place expands over the page. */
export default observer(function LifestyleMainScreen() {
  const { isOpenLayer, tabs } = createStores().lifestyleListStore;
  const screen = useScreen();
  useEffect(() => screen.allowSwipe(!isOpenLayer), [screen, isOpenLayer]);
  return (
    <PageOverlays type="lifestyle">
      <View style={styles.page} aria-hidden={isOpenLayer} inert={isOpenLayer}>
        <Screen
          title={translate('lifestyle')}
          left={{
            icon: 'icon_grey_back',
            label: translate('backApp'),
            onPress: () => ui.reset(NavigationType.Discover),
          }}
          right={{
            text: translate('mySchedule'),
            onPress: () => ui.open('MyLifestyleScreen'),
          }}
        >
          {tabs.length > 0 ? <Tabs /> : <NoTabs />}
        </Screen>
      </View>
    </PageOverlays>
  );
});

const nothing = () => <EmptyList type={EmptyListIconType.File} text={translate('noInfo')} />;

/** Shown when the page has no tabs: there are none, or loading them before the page was opened has failed. */
const NoTabs = observer(() => {
  const { lifestyleListStore: store } = createStores();
  const [areNone, setNone] = useState(false);
  const [failure, again] = useLoad(() => store.preLoadLifestyle().then(() => setNone(true)), [store]);
  return areNone ? nothing() : <Waiting failure={failure} onRetry={again} />;
});

const Tabs = observer(() => {
  const { lifestyleListStore: store } = createStores();
  const { tabs } = store;
  const position = useAnimatedValue();
  const index = Math.max(
    0,
    tabs.findIndex(({ id }) => id === store.currentTab),
  );
  // Render one page beyond the furthest one visited; later pages are rendered when needed.
  const [furthest, setFurthest] = useState(index);
  const turnTo = (at: number) => {
    store.setCurrentTab(tabs[at].id);
    setFurthest(Math.max(furthest, at));
  };
  // The page starts at the first tab next time. After a sign-out there are no tabs.
  useEffect(() => () => store.setCurrentTab(store.tabs[0]?.id), [store]);
  return (
    <>
      <LifestyleTabBar
        names={tabs.map(({ name }) => name)}
        index={index}
        onIndex={turnTo}
        position={position}
      />
      <Pager
        scrollEnabled={false}
        index={index}
        onIndex={turnTo}
        position={position}
        pages={tabs.map(({ id }, at) => at <= furthest + 1 && <LifestyleTabList key={id} type={id} />)}
      />
    </>
  );
});

const noWords = { refreshing: '', noMoreData: '' };

const LifestyleTabList = observer(({ type }: { type: string | number }) => {
  const list = createStores().lifestyleListStore.listOf(type);
  return (
    <PagedListView
      loads
      paged={list}
      Row={LifestyleMerchantCard}
      keyOf={({ id }) => id}
      footerTexts={noWords}
      showsVerticalScrollIndicator={false}
      empty={nothing()}
    />
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
