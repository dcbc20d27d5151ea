import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { useChange } from '../../components/useChange';
import { Audit } from '../../core/enums';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { FriendSectionList } from '../friends/FriendSectionList';
import { MembershipOffer } from '../membership/MembershipOffer';
import { preload } from '../routes';
import { ConversationList } from './ConversationList';
import { Headings } from './Headings';

const pages = [ConversationList, FriendSectionList];

/** A member's conversations and friends. Whoever isn't a member yet is offered to become one. */
export default observer(function MessagesScreen() {
  const { selfStore, renderStore, privateChatHistoryStore } = createStores();
  const [shown, setShown] = useState(renderStore.chatTabsInitEvent?.index ?? 0);
  const [seen, setSeen] = useState([shown]);
  if (!seen.includes(shown)) setSeen([...seen, shown]);

  useLayoutEffect(() => privateChatHistoryStore.syncHistory(), [privateChatHistoryStore]); // no need to wait
  useEffect(() => {
    preload('ChatMain'); // the first touch on a conversation then shows it at once
  }, []);
  useChange(renderStore, 'chatTabsInitEvent', (asked) => asked && setShown(asked.index));

  const { userInfo } = selfStore;
  if (userInfo && userInfo.flag_check !== Audit.Approved) return <MembershipOffer />;
  return (
    <Screen title={translate('myMessage')} header={<Headings shown={shown} onChoose={setShown} />}>
      {pages.map(
        (Page, index) =>
          seen.includes(index) && (
            // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change places
            <View key={index} style={index === shown ? styles.page : styles.hidden}>
              <Page />
            </View>
          ),
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 }, hidden: { display: 'none' } });
