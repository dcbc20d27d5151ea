import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AudioRecordingOverlay } from '../../components/AudioRecordingOverlay';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useOneAtATime } from '../../components/useOneAtATime';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { tellFrom, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat';
import { ChatActionWrap } from '../chat/ChatActionWrap';
import { ChatFooter } from '../chat/footer/ChatFooter';
import { ChatMessageList } from '../chat/list/ChatMessageList';
import { useOpenChat } from '../chat/useOpenChat';
import { CourtesyBanner } from './CourtesyBanner';
import { IconRain } from './IconRain';
import { paidMessages } from './paidMessages';
import { worldCallbacks } from './worldCallbacks';

/** The channel that everybody reads, and everybody pays to speak in. */
export default observer(function WorldChat() {
  const screen = useScreen();
  const { worldChatStore: store, renderStore, appStore } = createStores();
  const once = useOneAtATime();
  const [on] = useState(() => worldCallbacks(once));
  useOpenChat(store, 'world');

  useEffect(() => {
    const stop = reaction(
      () => eventConfig.worldChatEvent,
      (event) => event && tellFrom(screen.isFront, () => paidMessages.refused(event)),
    );
    return () => {
      stop();
      renderStore.setChatActionWrapShow(false);
      appStore.setShowWorldAlertValue(false);
      store.clearKeywordIconList();
    };
  }, [renderStore, appStore, store, screen]);

  return (
    <View style={styles.page}>
      <View
        style={styles.page}
        onStartShouldSetResponderCapture={() => {
          if (renderStore.chatActionWrapShow?.flag) renderStore.setChatActionWrapShow(false);
          return false;
        }}
      >
        <Screen
          title={translate('worldChannel').trim()}
          left={{
            text: translate('rules'),
            onPress: () => {
              eventConfig.emitCloseChatFooterEvent();
              ui.show('worldRules', {});
            },
          }}
          right={{ text: translate('close'), onPress: () => screen.close() }}
          dark
          avoidKeyboard
        >
          {store.message?.target === 'world' ? (
            <ChatMessageList chatStore={store} on={on} />
          ) : (
            <View style={styles.page} />
          )}
          {appStore.showWorldAlert && <CourtesyBanner />}
          <ChatFooter
            type="world"
            sendText={paidMessages.sendText}
            sendAudioMsg={paidMessages.sendAudio}
            sendPacket={() => ui.open('SendPacket', { type: PackType.World })}
            worldQuestion={() => ui.open('WorldQuestionStartScreen')}
          />
          <IconRain icons={store.keywordIconList} />
          <IconRain icons={store.packetMoneyKeywordIconList} />
        </Screen>
      </View>
      <ChatActionWrap />
      <AudioRecordingOverlay />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
