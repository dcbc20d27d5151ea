import { Animated, StyleSheet, View } from 'react-native';
import { useLoop } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { W } from '../../components/theme';

/**
 * The position and opacity of each person in the drawn queue. The first and the last are invisible, so that
 * people fade in and out.
 */
const places = [
  [-35, 0],
  [-35, 0.1],
  [0, 0.3],
  [35, 0.6],
  [70, 1],
  [104, 0.6],
  [140, 0.3],
  [170, 0.1],
  [170, 0],
];

const step = 900;
/** The steps of the queue's animation: the people stand still, then all of them move on by one position. */
const inputRange = [0, 5 / 9, 1];

/** An animated queue of people. */
export function Queue() {
  const walk = useLoop(step);
  return (
    <View style={styles.row} aria-hidden>
      {places.slice(1).map(([toX, toOpacity], index) => {
        const [x, opacity] = places[index];
        const translateX = walk.interpolate({ inputRange, outputRange: [x * W, x * W, toX * W] });
        return (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the people keep their order
            key={index}
            style={[
              styles.figure,
              {
                opacity: walk.interpolate({ inputRange, outputRange: [opacity, opacity, toOpacity] }),
                transform: [{ translateX }],
              },
            ]}
          >
            <Picture name="register_people" size={30 * W} />
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: 171 * W, height: 30 * W, alignSelf: 'center' },
  figure: { position: 'absolute', top: 0, left: 0 },
});
