import { Animated, StyleSheet, Text } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import type { LifestyleMerchant } from '../../models/lifestyle';
import { motion } from '../../platform/motion';
import { collect } from './collect';

interface Props {
  id: LifestyleMerchant['id'];
  wants: boolean;
  /** The number of members who want to visit the place. Without it, only the heart is shown. */
  count?: number;
  /** True on a light background, which needs dark colours. */
  dark?: boolean;
}

const beats = [0.8, 1.2, 0.9, 1.1, 1];

/** The heart with which members mark a place that they want to visit. */
export function LifestyleCollectHeart({ id, wants, count, dark = false }: Props) {
  const scale = useAnimatedValue(1);
  const press = () => {
    collect(id, !wants);
    if (wants && !motion.reduced())
      Animated.sequence(
        beats.map((toValue) =>
          Animated.timing(scale, { toValue, duration: 100, useNativeDriver: motion.nativeDriver }),
        ),
      ).start();
  };
  const color = dark ? colors.words : colors.nightWords;
  return (
    <Tap role="switch" aria-checked={wants} label={translate('collect')} onPress={press} style={styles.heart}>
      <Animated.View style={{ transform: [{ scale }] }}>
        {wants ? <Picture name="collectedIcon" /> : <Picture name="love_line" tint={color} />}
      </Animated.View>
      {count !== undefined && (
        <Text style={[styles.text, { color }]}>{wants ? count : translate('collect')}</Text>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  heart: { ...row, height: 44, minWidth: 44, justifyContent: 'flex-end', gap: 6 * W },
  text: { fontSize: type.small },
});
