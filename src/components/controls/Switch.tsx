import { useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { move, useAnimatedValue } from '../motion';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { centred, circle, colors } from '../theme';

interface Props {
  /** The text beside the switch. */
  label: string;
  value: boolean;
  onValueChange: (wanted: boolean) => void;
}

const [width, height, gap] = [52, 32, 2];
const knob = height - 2 * gap;

/** A switch, with a mark for those who can't tell its colours apart. It moves when `value` changes. */
export function Switch({ label, value, onValueChange }: Props) {
  const progress = useAnimatedValue(value ? 1 : 0);
  useEffect(() => move(progress, value ? 1 : 0, 150), [progress, value]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [0, width - knob - 2 * gap] });
  return (
    <Tap
      role="switch"
      aria-checked={value}
      label={label}
      onPress={() => onValueChange(!value)}
      style={[styles.track, value && styles.on]}
    >
      <Animated.View style={[styles.knob, { transform: [{ translateX }] }]}>
        {value ? (
          <Picture name="passedIcon" size={14} tint={colors.goldInk} />
        ) : (
          <Picture name="dismiss_grey_icon" size={10} />
        )}
      </Animated.View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  track: { width, height, padding: gap, borderRadius: height / 2, backgroundColor: colors.off },
  on: { backgroundColor: colors.gold },
  knob: {
    ...circle(knob),
    ...centred,
    backgroundColor: colors.page,
    boxShadow: '0 1px 3px rgba(0,0,0,0.25)',
  },
});
