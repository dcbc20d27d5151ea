import { Animated, StyleSheet, View } from 'react-native';
import { useLoop } from '../motion';
import { Picture } from '../Picture';
import { colors } from '../theme';

const MAP = { width: 200, height: 20 };

/** A small globe that turns while a list loads. */
export function EarthLoading() {
  const turn = useLoop(6000).interpolate({ inputRange: [0, 1], outputRange: [0, (MAP.width * 5) / 6] });
  return (
    <View style={styles.globe} aria-hidden>
      <Animated.View style={[styles.map, { transform: [{ translateX: turn }] }]}>
        <Picture name="earth_bg" width={MAP.width} height={MAP.height} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  globe: {
    width: 34,
    height: 34,
    borderRadius: 17,
    borderWidth: 1,
    borderColor: colors.silver,
    overflow: 'hidden',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  map: MAP,
});
