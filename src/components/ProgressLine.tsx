import { useEffect } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { Asset } from '../core/asset';
import { useAnimatedValue } from './motion';
import { Picture } from './Picture';

interface Props {
  /** 0 to 100. */
  progress: number;
  height?: number;
  width?: number;
  showBackgroundImage?: boolean;
  /** Milliseconds in which the line moves to a new value. The value 0 is shown at once. */
  duration?: number;
}

export function ProgressLine({
  progress,
  height = 2,
  width = 285,
  showBackgroundImage = true,
  duration = 10,
}: Props) {
  const shown = useAnimatedValue();
  useEffect(() => {
    const moving = Animated.timing(shown, {
      toValue: progress,
      duration: progress ? duration : 10,
      easing: Easing.linear,
      useNativeDriver: false, // the native driver can't animate a width
    });
    moving.start();
    return () => moving.stop();
  }, [shown, progress, duration]);

  const filled = shown.interpolate({ inputRange: [0, 100], outputRange: [0, width], extrapolate: 'clamp' });
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progress}
      style={[styles.line, { width, height: height * 2 }]}
    >
      {showBackgroundImage && (
        <Picture
          name="hotLineBlack"
          width={width}
          height={height * 2}
          resizeMode="stretch"
          style={StyleSheet.absoluteFill}
        />
      )}
      <Animated.View style={[styles.done, { height, top: height / 2, width: filled }]}>
        <Image source={Asset.hotLineYellow} resizeMode="stretch" style={{ width, height }} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignSelf: 'center', marginBottom: 10 },
  done: { position: 'absolute', left: 0, borderRadius: 3, overflow: 'hidden' },
});
