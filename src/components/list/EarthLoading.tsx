import { StyleSheet, View } from 'react-native';
import { Moving } from '../../platform/moving';
import { Picture } from '../Picture';
import { circle, colors } from '../theme';

const MAP = { width: 200, height: 20 };
const once = { from: { x: 0 }, to: { x: (MAP.width * 5) / 6 }, duration: 6000, repeat: true };

/** A small globe that turns while a list loads. */
export function EarthLoading() {
  return (
    <View style={styles.globe} aria-hidden>
      <Moving path={once} style={styles.map}>
        <Picture name="earth_bg" width={MAP.width} height={MAP.height} />
      </Moving>
    </View>
  );
}

const styles = StyleSheet.create({
  globe: {
    ...circle(34),
    borderWidth: 1,
    borderColor: colors.line,
    overflow: 'hidden',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  map: MAP,
});
