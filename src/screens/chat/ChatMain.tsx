import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreen } from '../../components/screen/useScreen';
import { useChange } from '../../components/useChange';
import { useUser } from '../../components/user/useUser';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { type PageProps, tellFrom, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { checkFriend } from '../../services/user/friendList';
import { askInChat } from './askInChat';
import { ChatPage } from './ChatPage';
import { ChatFooter, type ChatFooterProps } from './footer/ChatFooter';
import { footerCallbacks } from './footerCallbacks';
import { ChatMessageList } from './list/ChatMessageList';
import { privateCallbacks } from './privateCallbacks';
import { privateDeals } from './privateDeals';
import { useOpenChat } from './useOpenChat';

function footerProps(userId: string, call: () => void): Omit<ChatFooterProps, 'type'> {
  return {
    ...footerCallbacks(createStores().privateChatStore, userId),
    selectGift() {
      ui.hideKeyboard();
      OverlayUtil.toggleGift(true, { receiver_id: userId, isFriend: true });
    },
    sendWebRtc: call,
  };
}

/** The conversation with one other member. */
export default observer(function ChatMain({ route }: PageProps<'ChatMain'>) {
  const { userId } = route.params;
  const { privateChatStore } = createStores();
  const [deals] = useState(() => privateDeals(userId));
  const [on] = useState(() => privateCallbacks(deals));
  const [send] = useState(() => footerProps(userId, deals.call));
  const user = useUser({ id: userId });
  useOpenChat(privateChatStore, userId);
  const screen = useScreen({ onFocus: deals.offerReward });
  // The service refuses messages to members who aren't friends yet. Tell the member to like the other one's
  // task answer first.
  useChange(eventConfig, 'notFriendAndLastTaskMsgEvent', (event) => {
    const warning = dialogOf('canNotSendMsg', 'canNotSendMsgContent', 'confirm');
    if (event?.id === userId) tellFrom(screen.isFront, () => askInChat(warning));
  });

  const settings = {
    icon: 'icon_chat_set_black' as const,
    label: translate('chatSettings'),
    onPress: () => ui.open('ChatSetScreen', { userId }),
  };
  return (
    <ChatPage
      title={user?.nickname}
      right={checkFriend(userId) ? settings : null}
      above={
        deals.isOpeningGift && <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
      }
    >
      <ChatMessageList chatStore={privateChatStore} target={userId} on={on} />
      <ChatFooter type="private" {...send} />
    </ChatPage>
  );
});
