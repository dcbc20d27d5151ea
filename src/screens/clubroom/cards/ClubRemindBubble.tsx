import { useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { move, useAnimatedValue } from '../../../components/motion';
import { LocalPicture } from '../../../components/Picture';

/** A hint that points at the "+" button, behind which the game of truth or dare is. */
export function ClubRemindBubble({ bottom }: { bottom: number }) {
  const scale = useAnimatedValue();
  useEffect(() => {
    const timer = setTimeout(() => move(scale, 1.2, 170, () => move(scale, 1, 170)), 1000);
    return () => {
      clearTimeout(timer);
      scale.stopAnimation();
    };
  }, [scale]);
  return (
    <Animated.View pointerEvents="none" style={[styles.box, { bottom, transform: [{ scale }] }]}>
      <LocalPicture name="remind_icon" width={75} height={55} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', right: 20, transformOrigin: 'bottom right' },
});
