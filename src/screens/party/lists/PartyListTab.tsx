import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { EmptyList } from '../../../components/list/EmptyList';
import { PagedListView } from '../../../components/list/PagedListView';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { across, edge, W } from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { RefreshState } from '../../../stores/paging/PagedList';
import type { PartyListTab as Tab } from '../../../stores/party/OfflinePartyTablistStore';
import { PartyCard } from './PartyCard';

const startParty = () => ui.open('PartyStartScreen');

/** One of the two lists of parties: those that one can go to, or the member's own. */
export const PartyListTab = observer(({ tab }: { tab: Tab }) => {
  const { offlinePartyTablistStore: store, renderStore } = createStores();
  useChange(renderStore, 'partyTabsInitEvent', (event) => {
    if (event?.refreshTabIndex.includes(tab)) store.getPartyList(tab, RefreshState.HeaderRefreshing);
  });
  return (
    <View style={styles.page}>
      <PagedListView
        loads
        paged={store.results[tab]}
        Row={PartyCard}
        keyOf={({ id }) => id}
        empty={tab === 'tab1' ? <NoneOpen /> : <NoneOwn />}
        footerTexts={{ noMoreData: '' }}
        ListFooterComponentStyle={styles.footer}
      />
      <View style={styles.float} pointerEvents="box-none">
        <Tap label={translate('startParty')} onPress={startParty} style={styles.create}>
          <Picture name="createPartyButton" size={48 * W} />
        </Tap>
      </View>
    </View>
  );
});

const NoneOpen = observer(() => (
  <EmptyList dark title={translate('noPartyInProgress')} text={translate('initiatePartyBringUsers').trim()}>
    <Button dark outlined text={translate('startParty')} onPress={startParty} style={styles.start} />
  </EmptyList>
));

const NoneOwn = observer(() => (
  <EmptyList dark title={translate('haveNotAnyParty')} text={translate('registerPartyForReason')} />
));

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { paddingBottom: 70 * W },
  float: { ...across, bottom: 28 * W, alignItems: 'center' },
  create: { borderRadius: 24 * W, boxShadow: '0 4px 16px rgba(0,0,0,0.6)' },
  start: { marginTop: 28 * W, paddingHorizontal: edge },
});
