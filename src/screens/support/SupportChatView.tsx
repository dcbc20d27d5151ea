import { observer } from 'mobx-react-lite';
import { useCallback, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Waiting } from '../../components/list/Waiting';
import type { ViewProps } from '../../components/overlay/views';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { centred, colors, row, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SupportChat, SupportMessage } from '../../platform/support/types';
import { textField } from '../../platform/textField';
import { draftOf } from '../../stores/chat/drafts';
import { chatTimeShowPipe } from '../../utils/time/calendar';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { DraftField } from '../chat/footer/DraftField';
import { RowButton } from '../chat/footer/RowButton';
import { MessageScroller } from '../chat/list/MessageScroller';
import type { ScrollerHandle } from '../chat/list/scroller';
import { ChatBubble } from '../chat/message/ChatBubble';
import { bubbleText } from '../chat/message/styles';

/** The chat with the customer service, for everybody who needs help: signed in or not. */
export default observer(function SupportChatView({ chat, close }: ViewProps<'supportChat'>) {
  const { messages, unreachable } = useSyncExternalStore(chat.listen, chat.read);
  return (
    <Screen
      title={translate('contactUs')}
      left={{ icon: 'icon_grey_back', label: translate('backApp'), onPress: close }}
    >
      <View style={styles.area}>
        {messages ? (
          <Conversation messages={messages} />
        ) : (
          <View style={styles.waiting}>
            {unreachable ? (
              <Text role="alert" style={styles.trouble}>
                {translate('yourNetworkIsNotStable')}
              </Text>
            ) : (
              <Waiting tight />
            )}
          </View>
        )}
      </View>
      <Writing chat={chat} />
    </Screen>
  );
});

type Row = SupportMessage & { time?: string };

function Conversation({ messages }: { messages: readonly SupportMessage[] }) {
  const scroller = useRef<ScrollerHandle>(null);
  const newest = messages.at(-1)?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls down at each new message
  useLayoutEffect(() => scroller.current?.toNewest(), [newest]);

  const rows = useMemo(
    () =>
      messages.map((message, index): Row => {
        const before = messages[index - 1];
        const goesOn = before && TimeUtils.checkTimespanWithinAppointMin(message.at, before.at);
        return goesOn ? message : { ...message, time: chatTimeShowPipe(message.at) };
      }),
    [messages],
  );
  const draw = useCallback((row: Row) => <Message key={row.id} {...row} />, []);
  return (
    <MessageScroller
      ref={scroller}
      rows={rows}
      draw={draw}
      label={translate('contactUs')}
      header={<View />}
      within={1}
      locked={false}
    />
  );
}

function Message({ own, text, time, no }: Row) {
  const position = own ? 'right' : 'left';
  return (
    <View role="listitem" style={styles.row}>
      {!!time && <Text style={styles.time}>{time}</Text>}
      <View style={[styles.line, own && styles.own, no === undefined && styles.leaving]}>
        {!own && <Picture name="systemAvatar" size={36} />}
        <ChatBubble position={position}>
          <Text style={[bubbleText.text, bubbleText[position], styles.words]}>{text}</Text>
        </ChatBubble>
      </View>
    </View>
  );
}

const Writing = observer(function Writing({ chat }: { chat: SupportChat }) {
  const [draft] = useState(() => draftOf(`support@${createStores().selfStore.userInfo?.id ?? ''}`));
  const field = useRef<TextInput>(null);
  const { bottom } = useSafeAreaInsets();
  const { isKeyboardShow } = createStores().appStore;
  const isBlank = draft.text.trim() === '';

  const write = async (text: string) => {
    try {
      await chat.write(text.trim());
      return true;
    } catch {
      ui.toast(translate('yourNetworkIsNotStable'));
      return false;
    }
  };
  const send = () => {
    if (!isBlank) draft.send(write);
  };
  return (
    <View style={[styles.writing, { paddingBottom: isKeyboardShow ? 0 : bottom }]}>
      <DraftField ref={field} draft={draft} onFocus={() => {}} onSend={send} maxLength={1000} />
      <RowButton
        icon="icon_chat_send_gold"
        label={translate('send')}
        disabled={isBlank}
        onPress={send}
        {...textField.keepsKeyboard}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  area: { flex: 1 },
  waiting: { ...centred, flex: 1, padding: 32 * W },
  trouble: { fontSize: type.body, textAlign: 'center', color: colors.softWords },
  row: { paddingVertical: 10 * W, paddingHorizontal: 16 * W },
  time: { marginBottom: 20 * W, fontSize: type.small, textAlign: 'center', color: colors.softWords },
  line: { flexDirection: 'row', columnGap: 8 },
  own: { justifyContent: 'flex-end' },
  leaving: { opacity: 0.5 },
  // Selectable, because order numbers and addresses are copied from here.
  words: { userSelect: 'text' },
  writing: { ...row, paddingHorizontal: 6, backgroundColor: colors.card },
});
