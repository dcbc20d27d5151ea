import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useScreen } from '../../components/screen/useScreen';
import { useChange } from '../../components/useChange';
import { useOneAtATime } from '../../components/useOneAtATime';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { tellFrom, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat';
import { ChatPage } from '../chat/ChatPage';
import { ChatFooter } from '../chat/footer/ChatFooter';
import { ChatMessageList } from '../chat/list/ChatMessageList';
import { useOpenChat } from '../chat/useOpenChat';
import { CourtesyBanner } from './CourtesyBanner';
import { IconRain } from './IconRain';
import { paidMessages } from './paidMessages';
import { worldCallbacks } from './worldCallbacks';

/** The world channel, which everybody can read. Sending a message costs diamonds. */
export default observer(function WorldChat() {
  const screen = useScreen();
  const { worldChatStore: store, appStore } = createStores();
  const once = useOneAtATime();
  const [on] = useState(() => worldCallbacks(once));
  useOpenChat(store, 'world');

  useChange(eventConfig, 'worldChatEvent', (event) => {
    if (event) tellFrom(screen.isFront, () => paidMessages.refused(event));
  });
  useEffect(
    () => () => {
      appStore.setShowWorldAlertValue(false);
      store.clearKeywordIconList();
    },
    [appStore, store],
  );

  return (
    <ChatPage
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
    >
      <ChatMessageList chatStore={store} target="world" on={on} />
      {appStore.showWorldAlert && <CourtesyBanner />}
      <ChatFooter
        type="world"
        target="world"
        sendText={paidMessages.sendText}
        sendAudioMsg={paidMessages.sendAudio}
        sendPacket={() => ui.open('SendPacket', { type: PackType.World })}
        worldQuestion={() => ui.open('WorldQuestionStartScreen')}
      />
      <IconRain icons={store.keywordIconList} />
      <IconRain icons={store.packetMoneyKeywordIconList} />
    </ChatPage>
  );
});
