import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useState } from 'react';
import { KeptPage } from '../../components/KeptPage';
import { Screen } from '../../components/screen/Screen';
import { useChange } from '../../components/useChange';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { FriendSectionList } from '../friends/FriendSectionList';
import { MembershipOffer } from '../membership/MembershipOffer';
import { preload } from '../routes';
import { ConversationList } from './ConversationList';
import { Headings } from './Headings';

/** The tab with the member's conversations and friends. Non-members are offered a membership. */
export default observer(function MessagesScreen() {
  const { selfStore, renderStore, privateChatHistoryStore } = createStores();
  const [shown, setShown] = useState(renderStore.chatTabsInitEvent?.index ?? 0);

  // The list lags behind the store by a moment. When the tab opens, it shows the current state at once.
  useLayoutEffect(() => privateChatHistoryStore.syncHistory(), [privateChatHistoryStore]);
  useEffect(() => {
    preload('ChatMain'); // so that the first conversation opens at once
  }, []);
  useChange(renderStore, 'chatTabsInitEvent', (asked) => asked && setShown(asked.index));

  if (selfStore.userInfo && !selfStore.isApproved()) return <MembershipOffer />;
  return (
    <Screen title={translate('myMessage')} header={<Headings shown={shown} onChoose={setShown} />}>
      <KeptPage shown={shown === 0}>
        <ConversationList />
      </KeptPage>
      <KeptPage shown={shown === 1}>
        <FriendSectionList />
      </KeptPage>
    </Screen>
  );
});
