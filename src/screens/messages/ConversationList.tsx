import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { RowList } from '../../components/list/RowList';
import { Waiting } from '../../components/list/Waiting';
import { Style, W } from '../../components/theme';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ChatType } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import { getParty } from '../../services/chat/getParty';
import { ConversationRow, rowHeight } from './ConversationRow';

const draw = ({ item }: { item: PrivateChatHistory }) => <ConversationRow item={item} />;
const keyOf = ({ target, type }: PrivateChatHistory) => `${target}@${type}`;
const place = (_: unknown, index: number) => ({ length: rowHeight, offset: rowHeight * index, index });

/** Parties of which nothing but the messages is known are hidden: the member has left them. */
const isShown = ({ type, target }: PrivateChatHistory) => type === ChatType.Private || !!getParty(target);

/** The list of the member's private chats and parties. */
export const ConversationList = observer(() => {
  const { privateChatHistoryStore: store, appStore, renderStore } = createStores();
  const conversations = store.showPrivateChatHistoryList.filter(isShown);
  // Messages may be on their way, or stored but not yet in the list, which lags behind by a moment.
  const areMoreComing = () =>
    !appStore.hasSentMissed || renderStore.isShowGetting || store.privateChatHistoryList.some(isShown);
  if (!conversations.length)
    return areMoreComing() ? (
      <Waiting text={translate('lookingForChats')} />
    ) : (
      <EmptyList type={EmptyListIconType.People} text={translate('noChat')}>
        <Button
          outlined
          text={translate('meetMembers')}
          onPress={() => ui.reset(NavigationType.Home)}
          style={styles.meet}
        />
      </EmptyList>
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
  belowTabs: { height: 50 + 52 * W - Style.Constants.tabsBelow },
  meet: { marginTop: 24 * W, paddingHorizontal: 28 * W },
});
