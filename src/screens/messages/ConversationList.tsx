import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { RowList } from '../../components/list/RowList';
import { Waiting } from '../../components/list/Waiting';
import { W } from '../../components/theme';
import { monotonicNow } from '../../core/monotonicNow';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ChatType } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import { getParty } from '../../services/chat/getParty';
import { after } from '../../utils/after';
import { ConversationRow, rowHeight } from './ConversationRow';

const draw = ({ item }: { item: PrivateChatHistory }) => <ConversationRow item={item} />;
const keyOf = ({ target, type }: PrivateChatHistory) => `${target}@${type}`;
const place = (_: unknown, index: number) => ({ length: rowHeight, offset: rowHeight * index, index });

/**
 * Milliseconds to wait for missed messages after connecting. The service sends them right away, but doesn't
 * say when there are none.
 */
const delay = 3000;

/** Returns whether messages that were sent while the app was closed have had time to arrive. */
function useCaughtUp(): boolean {
  const { appStore, renderStore } = createStores();
  const isQuiet = appStore.isSocketConnect && !renderStore.isShowGetting;
  const [isSure, setSure] = useState(isQuiet && monotonicNow() > appStore.connectedAt + delay);
  useEffect(() => {
    if (isSure || !isQuiet) return;
    return after(delay, () => setSure(true));
  }, [isSure, isQuiet]);
  return isSure;
}

/** The list of the member's private chats and parties. */
export const ConversationList = observer(() => {
  const { privateChatHistoryStore } = createStores();
  const isCaughtUp = useCaughtUp();
  // Hide parties of which nothing but the messages is known, because the member has left them.
  const conversations = privateChatHistoryStore.showPrivateChatHistoryList.filter(
    ({ type, target }) => type === ChatType.Private || getParty(target),
  );
  if (!conversations.length)
    return isCaughtUp ? (
      <EmptyList type={EmptyListIconType.People} text={translate('noChat')}>
        <Button
          outlined
          text={translate('meetMembers')}
          onPress={() => ui.reset(NavigationType.Home)}
          style={styles.meet}
        />
      </EmptyList>
    ) : (
      <Waiting />
    );
  return (
    <RowList
      role="list"
      aria-label={translate('privateChat')}
      data={conversations}
      renderItem={draw}
      keyExtractor={keyOf}
      getItemLayout={place}
      initialNumToRender={20}
      maxToRenderPerBatch={20}
      ListFooterComponent={<View style={styles.belowTabs} />}
    />
  );
});

const styles = StyleSheet.create({
  // An empty space below the last conversation, because the tab bar covers the bottom of the list.
  belowTabs: { height: 50 + 52 * W },
  meet: { marginTop: 24 * W, paddingHorizontal: 28 * W },
});
