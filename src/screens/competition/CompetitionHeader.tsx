import { Animated, StyleSheet, View } from 'react-native';
import { Header } from '../../components/screen/Header';
import { colors } from '../../components/theme';
import { End } from './End';

/** The scroll offset from which on the countdown on the cover is hidden. */
const coverGone = 260;
const darkest = 0.7;

/**
 * The header of the competition's page, which darkens while the page scrolls, and then shows the countdown.
 */
export function CompetitionHeader({ scrolled }: { scrolled: Animated.Value }) {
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
    <View>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity }]} />
      <Header over>
        <Animated.View style={{ opacity: shown }}>
          <End inLine />
        </Animated.View>
      </Header>
    </View>
  );
}

const styles = StyleSheet.create({
  shade: { backgroundColor: colors.night },
});
