import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { move } from '../../components/motion';
import { useIsFront } from '../../components/screen/useIsFront';
import { colors } from '../../components/theme';
import { Asset } from '../../core/asset';
import { motion } from '../../platform/motion';
import { Video } from '../../platform/video';

const entrance = 2000;
export const fadeTime = 300;

interface Props {
  /** How dark the video is behind the page, from 0 to 1. It fades in from black. */
  shade: number;
  children: ReactNode;
}

/**
 * The background video of the sign-in pages, paused while another page is above it. A touch beside the fields
 * hides the keyboard.
 */
export function FilmBackdrop({ shade, children }: Props) {
  const isFront = useIsFront();
  const [dark] = useState(() => ({ value: new Animated.Value(1), entered: false }));

  useEffect(() => {
    move(dark.value, shade, dark.entered ? fadeTime : entrance);
    dark.entered = true;
    return () => dark.value.stopAnimation();
  }, [dark, shade]);

  return (
    <View style={styles.night}>
      <Video
        source={Asset.bg_video}
        repeat
        muted
        paused={!isFront || motion.reduced()}
        fit="cover"
        style={StyleSheet.absoluteFill}
      />
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity: dark.value }]} />
      <Pressable accessible={false} tabIndex={-1} style={styles.page} onPress={() => Keyboard.dismiss()}>
        {children}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  night: { flex: 1, overflow: 'hidden', backgroundColor: colors.night },
  shade: { backgroundColor: colors.night },
  page: { flex: 1 },
});
