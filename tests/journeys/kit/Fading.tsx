import { useState } from 'react';
import { Animated, Pressable, Text } from 'react-native';
import { move, useAnimatedValue } from '../../../src/components/motion';

/** Fades a view to half its opacity, and then renders it with a static style. */
export default function Fading() {
  const opacity = useAnimatedValue(1);
  const [isStill, setStill] = useState(false);
  return (
    <>
      <Animated.View testID="fading" style={{ opacity: isStill ? 1 : opacity }} />
      <Pressable onPress={() => move(opacity, 0.5, 100)}>
        <Text>Fade</Text>
      </Pressable>
      <Pressable onPress={() => setStill(true)}>
        <Text>Stand still</Text>
      </Pressable>
    </>
  );
}
