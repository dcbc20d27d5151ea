import type { Dispatch, SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '../../i18n/translate';
import { Wheel } from '../controls/Wheel';
import { colors } from '../theme';
import { getSimpleDataArray } from './profileValueLists';

/** The centimetres to choose from for bust, waist and hips. */
const wheels = [getSimpleDataArray(70, 120), getSimpleDataArray(40, 100), getSimpleDataArray(70, 120)];
const names = ['bust', 'waist', 'hips'] as const;

interface Props {
  /** Bust, waist and hips in centimetres: "85-65-85". */
  selectedBWH: string;
  onDateChange: Dispatch<SetStateAction<string>>;
}

function sizesOf(bwh: string): number[] {
  const parts = bwh.split('-');
  return wheels.map((sizes, place) => Number(parts[place]) || sizes[0]);
}

/** A woman's measurements on three wheels. */
export function BwhPicker({ selectedBWH, onDateChange }: Props) {
  const sizes = sizesOf(selectedBWH);
  const turn = (place: number, size: number) =>
    onDateChange((bwh) => sizesOf(bwh).with(place, size).join('-'));
  return (
    <View style={styles.panel}>
      {wheels.map((all, place) => (
        <Wheel
          key={names[place]}
          label={translate(names[place])}
          style={styles.wheel}
          items={all.map(String)}
          index={Math.max(0, all.indexOf(sizes[place]))}
          onChange={(at) => turn(place, all[at])}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', justifyContent: 'center', padding: 20, backgroundColor: colors.page },
  wheel: { width: 80 },
});
