import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { PageWide } from '../../components/PageWide';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { circle, colors, Style, type, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CompetitionMaster } from '../../models/competition';
import { motion } from '../../platform/motion';
import { FlipCountdown } from './flip/FlipCountdown';

/** Milliseconds for half of the card's turn. The card is then seen from the edge, and its content changes. */
const HALF = 500;

/** The member who is defending the competition's first place, with the time left. */
export const MasterPlayerBanner = ({ until }: { until: number }) => (
  <>
    <PageWide>
      <Picture
        name="gameMasterBg"
        width={Style.Constants.windowWidth}
        height={180 * W}
        resizeMode="cover"
        style={styles.ground}
      />
    </PageWide>
    <View style={styles.left}>
      <LocalPicture name="master_banner" />
      <Text style={styles.label}>{translate('defenseEndsIn')}</Text>
      <FlipCountdown key={until} fine until={until} size={28 * W} />
    </View>
  </>
);

/** The name and picture of the video competition's champion. When the champion changes, the card turns. */
export const Champion = observer(() => {
  const { masterInfo } = createStores().worldActivityStore;
  const [champion, setChampion] = useState(masterInfo);
  const turn = useAnimatedValue();
  const userId = masterInfo?.user_id;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the card turns only when the champion changes
  useEffect(() => {
    const change = setTimeout(() => setChampion(masterInfo), HALF);
    turn.setValue(0);
    const turning = Animated.timing(turn, {
      toValue: 1,
      duration: 2 * HALF,
      easing: Easing.linear,
      useNativeDriver: motion.nativeDriver,
    });
    turning.start();
    return () => {
      clearTimeout(change);
      turning.stop();
    };
  }, [userId]);

  const rotateY = turn.interpolate({ inputRange: [0, 0.5, 1], outputRange: ['0deg', '90deg', '0deg'] });
  return (
    <Animated.View
      pointerEvents="box-none"
      style={[styles.right, { transform: [{ perspective: 800 }, { rotateY }] }]}
    >
      {champion && <ChampionCard champion={champion} />}
    </Animated.View>
  );
});

const ChampionCard = ({ champion: { avatar, nickname, submit_id } }: { champion: CompetitionMaster }) => (
  <Tap label={nickname} style={styles.card} onPress={() => ui.open('ActivityDetailScreen', { submit_id })}>
    <Picture name="crown" width={41 * W} height={21 * W} style={styles.crown} />
    <View style={styles.frame}>
      <MemberPicture uri={avatar} thumb={config.imgSize.userAvatarSize_138_138} style={styles.avatar} />
      <Picture name="masterMask" width={99 * W} height={98 * W} />
    </View>
    <View style={styles.plate}>
      <Picture name="masterName" width={86 * W} height={17 * W} style={styles.ground} />
      <Text numberOfLines={1} style={styles.name}>
        {nickname}
      </Text>
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  ground: { position: 'absolute' },
  left: { position: 'absolute', top: 55 * W, left: 4 * W, alignItems: 'center' },
  label: { marginTop: 16 * W, marginBottom: 8, fontSize: type.tiny, color: '#E4C37E' },
  right: { position: 'absolute', right: 0, top: 0, bottom: 0, width: 145 * W, alignItems: 'center' },
  card: { marginTop: 38 * W, alignItems: 'center' },
  crown: { zIndex: 1 },
  frame: { width: 99 * W, height: 98 * W, marginTop: -20 * W },
  avatar: { ...circle(70 * W), position: 'absolute', left: 14.5 * W, top: 14 * W },
  plate: { width: 86 * W, height: 17 * W, marginTop: -7 * W, justifyContent: 'center' },
  name: { paddingHorizontal: 10 * W, fontSize: type.fine, textAlign: 'center', color: colors.nightWords },
});
