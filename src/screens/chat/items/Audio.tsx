import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../../components/Badge';
import { useLoop } from '../../../components/motion';
import { Picture, type PictureName } from '../../../components/Picture';
import { colors, row, W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { chatConfig } from '../../../core/config';
import { ReadStatus } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { ChatContentType } from '../../../models/chat/enums';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { playVoice } from '../../../services/chat/playVoice';
import { ChatBubble } from '../message/ChatBubble';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps, Position } from '../message/item';
import { useSender } from '../message/sender';

type Props = ItemProps<ChatContentType.Audio>;

/** Plays a voice message while `isPlaying`, and tells the list when it has ended or failed. */
function useVoice({ chatMsg, isPlaying, voices }: Props): void {
  const latest = useLatest(chatMsg);
  useEffect(() => {
    if (!isPlaying) return;
    const { id, content } = latest.current;
    const sound = playVoice(content);
    let isOver = false;
    sound.ended.then((whole) => isOver || voices.play(whole ? 'next' : 'self'));
    return () => {
      isOver = true;
      sound.stop();
      // Scrolling has unmounted the playing message. `play` without a message ends the playback.
      if (voices.isPlaying(id)) voices.play('self');
    };
  }, [isPlaying, voices]);
}

/** Returns the width of a voice message's bubble: longer messages have wider ones. */
const widthFor = (seconds = 0) => (seconds > 30 ? 132 : seconds > 15 ? 112 : seconds > 5 ? 92 : 72);

export const AudioMessageItem = observer((props: Props) => {
  const { chatMsg, position, on, isPlaying, voices } = props;
  const { duration = 0, readStatus } = chatMsg.content;
  const { vip } = useSender(chatMsg.sender);
  const golden = chatMsg.target === 'world' && vip >= chatConfig.vip;
  const own = position === 'right';
  useVoice(props);

  const toggle = () => {
    if (!handleVideoCallError()) voices.play('self', isPlaying ? undefined : chatMsg);
  };
  const hold = (node: View) => {
    if (isPlaying) voices.play('self');
    on.longPressChatMgs?.(chatMsg, node);
  };
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      <View style={[styles.row, own && styles.mirrored]}>
        <Holdable onPress={toggle} onHold={hold} label={`${translate('chatVoice')} ${duration}''`}>
          <ChatBubble position={position} vip={vip} isShowVipBubble={golden}>
            <View
              style={[
                styles.box,
                own && styles.mirrored,
                golden && styles.night,
                { width: widthFor(duration) },
              ]}
            >
              {isPlaying ? (
                <Wave position={position} golden={golden} />
              ) : (
                <Bars position={position} golden={golden} />
              )}
            </View>
          </ChatBubble>
        </Holdable>
        <Text style={styles.length}>{`${duration}''`}</Text>
        {!own && readStatus === ReadStatus.UnRead && <Dot />}
      </View>
    </ChatItemFrame>
  );
});

interface Look {
  position: Position;
  golden: boolean;
}

/** The pictures of the three sound bars. The files of the golden ones are named after the opposite side. */
const pictures = ({ position, golden }: Look): PictureName[] =>
  ([1, 2, 3] as const).map((bar) => {
    if (golden)
      return position === 'left'
        ? (`chat_right_audio${bar}vip` as const)
        : (`chat_left_audio${bar}vip` as const);
    return `chat_${position}_audio${bar}` as const;
  });
const plainHeights = [7, 14, 19];
const goldenHeights = [8, 14, 20];

/** Three sound bars, the smallest one nearest to the sender's avatar. `shown` is the opacity of each. */
const Bars = ({ shown, ...look }: Look & { shown?: (number | Animated.AnimatedInterpolation<number>)[] }) =>
  pictures(look).map((name, at) => (
    <Animated.View key={name} style={{ opacity: shown?.[at] ?? 1 }}>
      <Picture name={name} height={(look.golden ? goldenHeights : plainHeights)[at] * W} />
    </Animated.View>
  ));

function Wave(look: Look) {
  const phase = useLoop(1000);
  const rise = (outputRange: number[]) => phase.interpolate({ inputRange: [0, 0.5, 1], outputRange });
  return <Bars {...look} shown={[1, rise([0, 1, 1]), rise([0, 0, 1])]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', columnGap: 8 * W },
  mirrored: { flexDirection: 'row-reverse' },
  box: { ...row, height: 36, paddingHorizontal: 8, columnGap: 3 * W },
  night: { borderRadius: 20, backgroundColor: '#191919' },
  length: { fontSize: 13 * W, color: colors.quiet },
});
