import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Header } from '../../components/screen/Header';
import { colors } from '../../components/theme';
import { End } from './End';

/** So far down, the countdown on the cover can't be seen any more. */
const coverGone = 260;
const darkest = 0.7;

/** Grows dark as the page moves below it, and takes over the countdown. */
export function CompetitionHeader({ scrolled }: { scrolled: Animated.Value }) {
  const { top } = useSafeAreaInsets();
  const opacity = scrolled.interpolate({
    inputRange: [0, coverGone * darkest],
    outputRange: [0, darkest],
    extrapolate: 'clamp',
  });
  const shown = scrolled.interpolate({
    inputRange: [coverGone, coverGone + 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View style={{ paddingTop: top }}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity }]} />
      <Header dark style={styles.clear}>
        <Animated.View style={{ opacity: shown }}>
          <End inLine />
        </Animated.View>
      </Header>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  shade: { backgroundColor: colors.night },
  clear: { backgroundColor: 'transparent' },
});
