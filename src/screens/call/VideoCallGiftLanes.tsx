import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RemotePicture } from '../../components/RemotePicture';
import { across, colors, row, type, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { UserAvatar } from '../../components/user/UserAvatar';
import { useUser } from '../../components/user/useUser';
import { config } from '../../core/config';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import { VideoCallGiftFlag, VideoCallGiftQueue, type VideoCallGiftStep } from '../../models/call';
import { GiftLane } from './GiftLane';

const queues = [
  VideoCallGiftQueue.Special,
  VideoCallGiftQueue.Send,
  VideoCallGiftQueue.ReceiveOne,
  VideoCallGiftQueue.ReceiveTwo,
];

/**
 * The animated gifts above a call's pictures. Gifts that arrive while the call window is small are shown when
 * it is enlarged.
 */
export function VideoCallGiftLanes({ isStopped }: { isStopped: boolean }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      pointerEvents="none"
      aria-live="polite"
      style={[styles.band, { bottom: bottom + 320 * W }, isStopped && styles.away]}
    >
      {queues.map((queue) => (
        <VideoCallGiftLane key={queue} queue={queue} isStopped={isStopped} />
      ))}
    </View>
  );
}

function VideoCallGiftLane({ queue, isStopped }: { queue: VideoCallGiftQueue; isStopped: boolean }) {
  const [gift, setGift] = useState<VideoCallGiftStep>();
  const [lane] = useState(() => new GiftLane(queue, setGift));

  useChange(eventConfig, 'videoCallGiftAnimateEvent', (event) => {
    if (event) lane.add(event.type, event.videoCallGift);
  });
  useEffect(() => () => lane.clear(), [lane]);
  useEffect(() => lane.stop(isStopped), [lane, isStopped]);

  const { opacity, x, y, scale } = lane.values;
  return (
    <Animated.View style={[styles.lane, { opacity, transform: [{ translateX: x }, { translateY: y }] }]}>
      {gift && (
        <>
          <Bubble gift={gift} />
          <Animated.Text style={[styles.count, { transform: [{ scale }] }]}>x{gift.num}</Animated.Text>
        </>
      )}
    </Animated.View>
  );
}

function wordsOf({ flag, name }: VideoCallGiftStep): string {
  if (flag === VideoCallGiftFlag.Send) return translate('giftHasSend');
  return inChinese() ? translate('sendGift1') + name + translate('sendGift2') : translate('sendGift5');
}

const Bubble = observer(({ gift }: { gift: VideoCallGiftStep }) => {
  const isOwn = gift.flag === VideoCallGiftFlag.Send;
  const id = isOwn ? (createStores().selfStore.userInfo?.id ?? '') : gift.userId;
  const giver = useUser({ id });
  return (
    <View style={styles.bubble}>
      <UserAvatar user={{ id }} size={40 * W} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {giver?.nickname}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {wordsOf(gift)}
        </Text>
      </View>
      <RemotePicture uri={gift.image} thumb={config.imgSize.userAvatarSize_138_138} style={styles.picture} />
    </View>
  );
});

const styles = StyleSheet.create({
  band: { ...across, overflow: 'hidden' },
  away: { height: 0 },
  lane: { ...row, height: 54 * W, gap: 16 * W, paddingLeft: 10 * W },
  bubble: { ...row, gap: 8 * W, padding: 4 * W, borderRadius: 24 * W, backgroundColor: 'rgba(0,0,0,0.5)' },
  words: { maxWidth: 140 * W },
  name: { fontSize: type.small, fontWeight: '600', color: colors.nightWords },
  text: { fontSize: type.tiny, color: colors.nightSoftWords },
  picture: { width: 40 * W, height: 40 * W, backgroundColor: 'transparent' },
  count: { fontSize: 22 * W, fontWeight: '800', fontStyle: 'italic', color: colors.goldLight },
});
