import { Animated } from 'react-native';
import { useLoop } from '../../../components/motion';
import { Picture, type PictureName } from '../../../components/Picture';

interface Props {
  picture: PictureName;
  size: number;
  /** Milliseconds for one turn. */
  turn?: number;
}

export function Spinner({ picture, size, turn = 1000 }: Props) {
  const rotate = useLoop(turn).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Picture name={picture} size={size} />
    </Animated.View>
  );
}
