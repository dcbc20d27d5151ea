import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '../../../components/ErrorBoundary';
import { Spinner } from '../../../components/Spinner';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { ShownChat } from '../../../models/chat/timeMarks';
import { focus } from '../../../platform/focus';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { updateContent } from '../../../services/chat/updateContent';
import { isMe } from '../../../services/user/isMe';
import type { ChatStore } from '../../../stores/chat/ChatStore';
import { AudioRecordingType } from '../../../stores/render/RenderStore';
import type { ChatCallbacks } from '../message/ChatCallbacks';
import { MessageContent } from '../message/MessageContent';
import { followHeld } from '../messageActions';
import { MessageScroller } from './MessageScroller';
import type { ScrollerHandle } from './scroller';
import { UnreadClimbButton } from './UnreadClimbButton';
import { VoiceChain } from './VoiceChain';

interface ListProps {
  chatStore: ChatStore;
  on: ChatCallbacks;
  /** The height of the header that covers the top of the message list. */
  topItemBoxHeight?: number;
}

interface Props extends ListProps {
  target: string;
  /** Content that is rendered over the top of the message list. */
  children?: ReactNode;
}

const nothing: ShownChat[] = [];

/**
 * Closes the input bar's panel after a touch on the messages. Closing it at once would move the messages
 * under the finger, and the touch would miss its target. While the bubble of actions is open the panel stays,
 * because the bubble would end up beside another message.
 */
const closeFooter = () =>
  void setTimeout(() => {
    if (!createStores().renderStore.chatActionWrapShow?.flag) eventConfig.emitCloseChatFooterEvent();
  }, 100);

/**
 * The messages of a private chat, club, party or the world channel. Empty until the store has opened that
 * conversation.
 */
export const ChatMessageList = observer(({ target, children, ...list }: Props) => (
  <View style={styles.area}>
    {list.chatStore.message?.target === target && (
      <>
        <Messages {...list} />
        {children}
      </>
    )}
  </View>
));

const Messages = observer((props: ListProps) => {
  const { chatStore, on, topItemBoxHeight = 0 } = props;
  const { appStore, renderStore } = createStores();
  const scroller = useRef<ScrollerHandle>(null);
  const [voices] = useState(
    () =>
      new VoiceChain(
        () => chatStore.message?.list ?? nothing,
        // Stores that a voice message was played. If this fails, the message still plays.
        (chat) => updateContent(chatStore, chat, () => chat.content).catch(() => {}),
      ),
  );
  useEffect(() => voices.listen(), [voices]);

  const { list = nothing, refreshState: hasOlder = false } = chatStore.message ?? {};
  const newest = list.at(-1);
  const isOwn = isMe(newest?.sender);

  const newestId = newest?.id;
  const { gone } = chatStore;
  // biome-ignore lint/correctness/useExhaustiveDependencies: new messages and recalls move the held message
  useLayoutEffect(() => followHeld(chatStore), [chatStore, newestId, gone]);

  // Scroll to a message that the member has just sent.
  const newestOwn = isOwn ? newest?.id : undefined;
  useLayoutEffect(() => {
    if (newestOwn) scroller.current?.toNewest();
  }, [newestOwn]);
  const { isKeyboardShow } = appStore;
  useLayoutEffect(() => {
    if (isKeyboardShow) scroller.current?.toNewest();
  }, [isKeyboardShow]);

  const { scrollToFirstUnread } = chatStore;
  useLayoutEffect(() => {
    if (!scrollToFirstUnread) return;
    scroller.current?.toOldest();
    runInAction(() => {
      chatStore.scrollToFirstUnread = false;
    });
  }, [chatStore, scrollToFirstUnread]);

  const draw = useCallback(
    (chat: ShownChat) => (
      <ErrorBoundary key={chat.id} item={chat}>
        <MessageContent chat={chat} on={on} voices={voices} />
      </ErrorBoundary>
    ),
    [on, voices],
  );
  /**
   * The oldest message at the time of the last request for older ones, so that the same page isn't requested
   * twice.
   */
  const askedAt = useRef<string>(undefined);
  const loadOlder = () => {
    const oldest = list[0]?.id;
    if (askedAt.current === oldest) return;
    askedAt.current = oldest;
    chatBaseService.fetch(chatStore, 20).catch(() => {
      askedAt.current = undefined; // scrolling on requests the older messages again
    });
  };

  return (
    <View
      style={styles.area}
      onTouchEnd={closeFooter}
      onTouchCancel={closeFooter}
      onMouseDown={() => focus.afterPress(closeFooter)}
      // The wheel scrolls without a touch: close the bubble of actions, which would end up beside another
      // message.
      onWheel={() => renderStore.chatActionWrapShow?.flag && renderStore.setChatActionWrapShow(false)}
    >
      <MessageScroller
        ref={scroller}
        rows={list}
        draw={draw}
        label={translate('privateChat')}
        header={<Beginning hasOlder={hasOlder} room={topItemBoxHeight} />}
        onOlder={hasOlder ? loadOlder : undefined}
        // While the button to the first unread message is shown, load older messages only at the very top:
        // loading them earlier would hide the button.
        within={chatStore.isShowClimb ? 0.1 : 3}
        locked={renderStore.chatRecordAudioType !== AudioRecordingType.NoRecord}
      />
      <UnreadClimbButton chatStore={chatStore} top={topItemBoxHeight} />
    </View>
  );
});

const Beginning = ({ hasOlder, room }: { hasOlder: boolean; room: number }) =>
  hasOlder ? (
    <View style={styles.loading}>
      <Spinner size={18} />
    </View>
  ) : (
    <View style={{ height: room }} />
  );

const styles = StyleSheet.create({
  area: { flex: 1 },
  loading: { height: 70, alignItems: 'center', justifyContent: 'center' },
});
