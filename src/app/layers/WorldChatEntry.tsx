import { reaction, when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorBoundary } from '../../components/ErrorBoundary';
import { move, useAnimatedValue } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { type Chat, ChatContentType, ChatSystemMsgType } from '../../models/chat';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { after } from '../../utils/after';

const pause = 1500;
const turn = 500;

/**
 * The ticker: a strip over most pages with the newest messages of the world channel. It is hidden while the
 * keyboard is open: in the room that a browser leaves above it, the ticker would cover what is being written.
 */
export const WorldChatEntry = observer(() => {
  const { worldChatStore, appStore } = createStores();
  const isWriting = appStore.isKeyboardShow || appStore.worldWallCommentFooterShow;
  return worldChatStore.isShowBubble && !isWriting ? <Drum /> : null;
});

/** Shows the messages of the ticker one after the other, turning like a drum. The newest one comes first. */
function Drum() {
  const { worldChatStore } = createStores();
  const [latest] = useState(worldChatStore.lastWorldChatBubble);
  const [rows, setRows] = useState(latest ? [latest] : []);

  useEffect(() => {
    const step = () => {
      const next = worldChatStore.worldChatBubbleList.pop();
      if (next) setRows(([front]) => (front && front.id !== next.id ? [next, front] : [next]));
      stopWaiting = next
        ? after(turn + pause, step)
        : when(() => worldChatStore.worldChatBubbleList.length > 0, step);
    };
    let stopWaiting = after(latest ? pause : 0, step);
    // When a moderator has deleted all messages in the ticker, the newest remaining one replaces them.
    const stop = reaction(
      () => [worldChatStore.takenFromTicker, worldChatStore.lastWorldChatBubble] as const,
      ([taken, last]) =>
        setRows((shown) => {
          const left = shown.filter(({ id }) => !taken.has(id));
          return left.length || !last ? left : [last];
        }),
    );
    return () => {
      stopWaiting();
      stop();
    };
  }, [worldChatStore, latest]);

  return rows.map((chat, at) => (
    <ErrorBoundary key={chat.id}>
      <WorldChatEntryItem chat={chat} isFront={at === 0} isStill={chat === latest} />
    </ErrorBoundary>
  ));
}

interface ItemProps {
  chat: Chat;
  isFront: boolean;
  /** True if the message appears without an animation. */
  isStill: boolean;
}

const WorldChatEntryItem = observer(({ chat, isFront, isStill }: ItemProps) => {
  const { bottom } = useSafeAreaInsets();
  const place = useAnimatedValue(); // where the message is: 0 below, 1 in front, 2 above
  useEffect(() => {
    if (isFront && isStill) place.setValue(1);
    else move(place, isFront ? 1 : 2, turn);
  }, [place, isFront, isStill]);

  const along = <Value extends string | number>(below: Value, front: Value, above: Value) =>
    place.interpolate({ inputRange: [0, 1, 2], outputRange: [below, front, above] as string[] });
  return (
    <Animated.View
      pointerEvents={isFront ? 'box-none' : 'none'}
      aria-hidden={!isFront}
      inert={!isFront}
      style={[
        styles.place,
        {
          bottom: 59 * W + bottom, // the ticker lies above the tab bar
          transform: [
            { translateY: along(25 * W, 0, -25 * W) },
            { rotateX: along('-90deg', '0deg', '90deg') },
          ],
        },
      ]}
    >
      <Message chat={chat} />
    </Animated.View>
  );
});

/** A message in the ticker. Its component is memoised, so turning to the next message doesn't render it again. */
const Message = observer(({ chat }: { chat: Chat }) => {
  const onFeed = createStores().homeTabStore.isFeedSeen;
  const text = chatBaseUtil.lastChatWorld(chat);
  if (!text) return null;
  return (
    <Tap testID="ticker" onPress={() => ui.open('WorldChat')} style={[styles.pill, onFeed && styles.clear]}>
      <Sender chat={chat} />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </Tap>
  );
});

const sentByTheApp = [
  ChatSystemMsgType.WorldAnimalGameResult,
  ChatSystemMsgType.WorldAnimalGameAboutOver,
  ChatSystemMsgType.WorldAnimalGameNoWinner,
];

function Sender({ chat }: { chat: Chat }) {
  if (chat.contentType === ChatContentType.System) {
    const { type: kind, data } = chat.content;
    if (sentByTheApp.includes(kind))
      return <Picture name="about_corvida" size={24 * W} style={styles.round} />;
    if (kind === ChatSystemMsgType.WorldCreatNewParty && isYes(data?.party?.flag_anonymous))
      return <Picture name="maskBoy" size={24 * W} />;
  }
  return <UserAvatar user={{ id: chat.sender }} size={24 * W} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 6 * W, maxWidth: '66%' },
  pill: {
    ...row,
    height: 34 * W,
    gap: 6 * W,
    paddingLeft: 6 * W,
    paddingRight: 12 * W,
    borderRadius: 17 * W,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  clear: { backgroundColor: 'transparent' },
  round: { borderRadius: 12 * W },
  text: { flexShrink: 1, fontSize: type.small, color: colors.nightSoftWords },
});
