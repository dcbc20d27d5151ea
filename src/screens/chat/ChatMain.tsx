import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AudioRecordingOverlay } from '../../components/AudioRecordingOverlay';
import { Screen } from '../../components/screen/Screen';
import { useUser } from '../../components/user/useUser';
import { FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { checkFriend } from '../../utils/friendList';
import { askInChat } from './askInChat';
import { ChatActionWrap } from './ChatActionWrap';
import { ChatFooter, type ChatFooterProps } from './footer/ChatFooter';
import { ChatMessageList } from './list/ChatMessageList';
import { privateCallbacks } from './privateCallbacks';
import { privateDeals } from './privateDeals';
import { useOpenChat } from './useOpenChat';

const longestVideo = 300_000;

function sending(userId: string, call: () => void): Omit<ChatFooterProps, 'type'> {
  const { privateChatStore: store } = createStores();
  return {
    sendText(text) {
      if (text.trim()) chatBaseService.sendText(store, { text });
      else askInChat({ type: 3, content: translate('sendBlackText'), btnString: translate('onlyOk') });
    },
    async sendAudioMsg(path, seconds) {
      await chatBaseService.sendAudio(store, path, seconds, userId);
      await files.remove(path);
    },
    async sendPicture(path, fileType = FileType.Image, fileId) {
      await chatBaseService.sendImage(store, path, undefined, fileType, fileId, userId);
      // The message has a copy of its own by now; stickers lie on the network.
      if (fileType === FileType.Image && !/^https?:/i.test(path)) await files.remove(path);
    },
    async sendVideo([path, poster, duration]) {
      const length = Math.min(duration, longestVideo);
      await chatBaseService.sendVideo(store, poster, path, length, true, undefined, undefined, userId);
      await files.remove(poster);
    },
    selectGift() {
      ui.hideKeyboard();
      OverlayUtil.toggleGift(true, { receiver_id: userId, isFriend: true, callback() {} });
    },
    sendWebRtc: call,
  };
}

/** The conversation with one other member. */
const ChatMain = observer(({ route }: { route: { params: { userId: string } } }) => {
  const userId = String(route.params.userId); // a push may bring a number
  const { privateChatStore, renderStore } = createStores();
  const [deals] = useState(() => privateDeals(userId));
  const [on] = useState(() => privateCallbacks(deals));
  const [send] = useState(() => sending(userId, deals.call));
  const user = useUser({ id: userId });
  useOpenChat(privateChatStore, userId);
  useEffect(() => warnOfStrangers(userId), [userId]);
  useEffect(() => () => renderStore.setChatActionWrapShow(false), [renderStore]);

  const settings = {
    icon: 'icon_chat_set_black' as const,
    label: translate('chatSettings'),
    onPress: () => ui.open('ChatSetScreen', { userId }, `ChatSetScreen${userId}`),
  };
  return (
    <View style={styles.page}>
      <View
        style={styles.page}
        onStartShouldSetResponderCapture={() => {
          if (renderStore.chatActionWrapShow?.flag) renderStore.setChatActionWrapShow(false);
          return false;
        }}
      >
        <Screen title={user?.nickname} right={checkFriend(userId) ? settings : null} avoidKeyboard>
          {privateChatStore.message?.target === userId ? (
            <ChatMessageList chatStore={privateChatStore} on={on} />
          ) : (
            <View style={styles.page} />
          )}
          <ChatFooter type="private" {...send} />
        </Screen>
      </View>
      <ChatActionWrap />
      <AudioRecordingOverlay />
    </View>
  );
});

/** Their last message was a task answer that nobody judged: they are no friends yet, and the service will refuse. */
const warnOfStrangers = (userId: string) =>
  reaction(
    () => eventConfig.notFriendAndLastTaskMsgEvent,
    (event) => {
      if (event?.id === userId)
        askInChat({
          type: 1,
          title: translate('canNotSendMsg'),
          content: translate('canNotSendMsgContent'),
          btnString: translate('confirm'),
        });
    },
  );

const styles = StyleSheet.create({ page: { flex: 1 } });

export default ChatMain;
