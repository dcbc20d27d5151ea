import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { move, useProgress } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { type Chat, ChatContentType, ChatSystemMsgType } from '../../models/chat';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';

const pause = 1500;
const turn = 250;

const fromTheHouse = [
  ChatSystemMsgType.WorldAnimalGameResult,
  ChatSystemMsgType.WorldAnimalGameAboutOver,
  ChatSystemMsgType.WorldAnimalGameNoWinner,
];

/** A strip that tells, over most pages, what is being said in the world channel. */
export const WorldTicker = observer(() => {
  const { worldChatStore, appStore } = createStores();
  return worldChatStore.isShowBubble && !appStore.worldWallCommentFooterShow ? <Ticker /> : null;
});

const Ticker = observer(() => {
  const { worldChatStore, appStore, homeTabStore } = createStores();
  const [shown, setShown] = useState<Chat | undefined>(worldChatStore.lastChat);
  const progress = useProgress();

  useEffect(() => {
    move(progress, 1, turn);
    const timer = setInterval(
      () => {
        const next = worldChatStore.takeBubble();
        if (!next) return;
        move(progress, 0, turn, () => {
          setShown(next);
          move(progress, 1, turn);
        });
      },
      pause + 2 * turn,
    );
    return () => clearInterval(timer);
  }, [worldChatStore, progress]);

  const text = shown && chatBaseUtil.lastChatWorld(shown);
  if (!shown || !text) return null;
  const onFeed = appStore.route?.current === 'Home' && homeTabStore.outIndex === 0;
  return (
    <Animated.View
      style={[
        styles.place,
        {
          opacity: progress,
          transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [12, 0] }) }],
        },
      ]}
    >
      <Tap
        hitSlop={4}
        onPress={() => ui.open('WorldChat', undefined, 'WorldChat')}
        style={[styles.pill, onFeed && styles.clear]}
      >
        <Sender chat={shown} />
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </Tap>
    </Animated.View>
  );
});

function Sender({ chat }: { chat: Chat }) {
  if (chat.contentType === ChatContentType.System) {
    const { type: kind, data } = chat.content;
    if (fromTheHouse.includes(kind))
      return <Picture name="about_corvida" size={24 * W} style={styles.round} />;
    if (kind === ChatSystemMsgType.WorldCreatNewParty && Number(data?.party?.flag_anonymous) === 1)
      return <Picture name="maskBoy" size={24 * W} />;
  }
  return <UserAvatar user={{ id: chat.sender }} size={24 * W} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 6 * W, bottom: 59 * W, maxWidth: '66%' },
  pill: {
    height: 34 * W,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6 * W,
    paddingLeft: 6 * W,
    paddingRight: 12 * W,
    borderRadius: 17 * W,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  clear: { backgroundColor: 'rgba(0,0,0,0.35)' },
  round: { borderRadius: 12 * W },
  text: { flexShrink: 1, fontSize: type.small, color: colors.silver },
});
