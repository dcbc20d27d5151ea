import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, Style, W } from '../../components/theme';

const { windowWidth } = Style.Constants;

/** The house at night: a light moves slowly behind the door. A touch beside the fields hides the keyboard. */
export function Backdrop({ children }: { children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  const drift = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const once = (toValue: number) =>
      Animated.timing(drift, {
        toValue,
        duration: 9000,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: true,
      });
    const loop = Animated.loop(Animated.sequence([once(1), once(0)]));
    loop.start();
    return () => loop.stop();
  }, [drift]);

  const translateX = drift.interpolate({ inputRange: [0, 1], outputRange: [-40 * W, 40 * W] });
  return (
    <View style={[styles.fill, styles.night]}>
      <Animated.View style={[styles.glow, { transform: [{ translateX }, { rotate: '-24deg' }] }]}>
        <LinearGradient
          colors={['rgba(207, 169, 72, 0)', 'rgba(207, 169, 72, 0.38)', 'rgba(207, 169, 72, 0)']}
          style={styles.fill}
        />
      </Animated.View>
      <LinearGradient
        colors={['rgba(0, 0, 0, 0.1)', 'rgba(0, 0, 0, 0.85)']}
        style={StyleSheet.absoluteFill}
      />
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.fill, { paddingTop: top, paddingBottom: bottom }]}
        onPress={() => Keyboard.dismiss()}
      >
        {children}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: 'transparent' },
  night: { backgroundColor: colors.night, overflow: 'hidden' },
  glow: {
    position: 'absolute',
    top: -80 * W,
    left: -windowWidth / 2,
    width: windowWidth * 2,
    height: 420 * W,
  },
});
