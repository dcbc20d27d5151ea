import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { CountBadge } from '../../../components/Badge';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { useChange } from '../../../components/useChange';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { batched } from '../../../utils/batched';
import { PartyListTab } from './PartyListTab';
import { TwoTabs } from './TwoTabs';

/**
 * Reloads single parties in the lists, each once per batch of events. The lists keep their scroll positions.
 */
const refresh = batched(async (ids: string[]) => {
  const ask = async (id: string) =>
    createStores().offlinePartyTablistStore.refresh(await partyApi.getPartyDetail(id));
  await Promise.allSettled([...new Set(ids)].map(ask));
  return ids;
});

/** The parties that one can go to, and the member's own. */
export default observer(function PartyTabScreen() {
  const screen = useScreen();
  const { renderStore, partyChatStore } = createStores();
  const [index, setIndex] = useState<0 | 1>(renderStore.partyTabsInitEvent?.index === 1 ? 1 : 0);
  useChange(renderStore, 'partyTabsInitEvent', (event) => event && setIndex(event.index === 1 ? 1 : 0));
  useChange(eventConfig, 'partyChangedEvent', (event) => event && refresh([event.id]));
  // The next visit of the page begins at the first list.
  useEffect(() => () => renderStore.setPartyTabIndex(0, []), [renderStore]);
  return (
    <Screen dark title={translate('offlinePartyTitle')} header={false}>
      <TwoTabs
        dark
        titles={[translate('registration_party'), translate('my_party')]}
        pages={[<PartyListTab key="tab1" tab="tab1" />, <PartyListTab key="tab2" tab="tab2" />]}
        index={index}
        onIndex={setIndex}
        badge={<CountBadge gold count={partyChatStore.sumUnReadApplyNum} />}
        left={
          <Tap label={translate('backApp')} onPress={() => screen.close()}>
            <Picture name="icon_white_back" size={20} />
          </Tap>
        }
      />
    </Screen>
  );
});
