import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { sideways } from '../../components/theme';

interface Props {
  /** The number of the current question. */
  progress: number;
  total: number;
  width: number;
}

export function QuestionProgressBar({ progress, total, width }: Props) {
  const share = Math.min(1, progress / total);
  const shown = useAnimatedValue(share);
  useEffect(() => {
    const easing = Easing.linear;
    Animated.timing(shown, { toValue: share, duration: 300, easing, useNativeDriver: false }).start();
  }, [shown, share]);
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={progress}
      style={[styles.track, { width }]}
    >
      <Animated.View style={{ width: Animated.multiply(shown, width) }}>
        <LinearGradient colors={['#E7BB26', '#F5DE11']} {...sideways} style={styles.fill} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: '#F2F2F2' },
  fill: { height: 6, borderRadius: 3 },
});
