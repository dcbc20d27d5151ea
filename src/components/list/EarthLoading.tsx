import { StyleSheet, View } from 'react-native';
import { Moving } from '../../platform/moving';
import { Delayed } from '../Delayed';
import { Picture } from '../Picture';
import { circle, colors } from '../theme';

const size = 34;
const MAP = { width: 200, height: 20 };
const once = { from: { x: 0 }, to: { x: (MAP.width * 5) / 6 }, duration: 6000, repeat: true };

/** Milliseconds before the globe appears: a shorter wait needs no sign. */
const delay = 300;

/** A small globe that turns while a list loads. */
export function EarthLoading() {
  return (
    <View style={styles.room} aria-hidden>
      <Delayed by={delay}>
        <View style={styles.globe}>
          <Moving path={once} style={styles.map}>
            <Picture name="earth_bg" width={MAP.width} height={MAP.height} />
          </Moving>
        </View>
      </Delayed>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { width: size, height: size },
  globe: {
    ...circle(size),
    borderWidth: 1,
    borderColor: colors.line,
    overflow: 'hidden',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  map: MAP,
});
