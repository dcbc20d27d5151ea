import { Animated } from 'react-native';
import { useLoop } from '../motion';
import { Picture, type PictureName } from '../Picture';
import { W } from '../theme';

interface Props {
  picture?: PictureName;
  size?: number;
  /** Milliseconds from one fading to the next. */
  duration?: number;
}

/** A play sign that fades in and out while a film is loading. */
export function BreathingPlayButton({ picture = 'video_play', size = 30 * W, duration = 2000 }: Props) {
  const opacity = useLoop(duration).interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0, 1] });
  return (
    <Animated.View style={{ opacity }}>
      <Picture name={picture} size={size} />
    </Animated.View>
  );
}
