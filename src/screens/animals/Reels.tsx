import { type Ref, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { W } from '../../components/theme';
import { reels } from '../../models/games/animals';
import { AnimalReel, type Reel } from './AnimalReel';

export interface FiveReels {
  /** Spins all reels to the given animals, by index. Resolves when the last one has stopped. */
  spin(targets: readonly number[]): Promise<unknown>;
  /** Ends the spin immediately, at its targets. */
  finish(): void;
}

interface Props {
  ref: Ref<FiveReels>;
  viewHeight: number;
  width: number;
  height: number;
  /** Called with the animal that a touch has selected on a reel. Without it, the reels can't be touched. */
  onRest?: (reel: number, position: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** Five reels side by side. */
export function Reels({ ref, onRest, style, ...size }: Props) {
  const wheels = useRef<(Reel | null)[]>([]);
  const finish = () => {
    for (const wheel of wheels.current) wheel?.finish();
  };
  useImperativeHandle(ref, () => ({
    spin: (targets) => Promise.all(wheels.current.map((wheel, index) => wheel?.spin(targets[index]))),
    finish,
  }));
  return (
    <View style={[styles.row, style]}>
      {reels.map((index) => (
        <AnimalReel
          key={index}
          ref={(reel) => {
            wheels.current[index] = reel;
          }}
          {...size}
          onRest={onRest && ((position) => onRest(index, position))}
          onCatch={finish}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 3 * W } });
