import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import type { PictureName } from '../../components/Picture';
import { row, W } from '../../components/theme';
import { assetSize } from '../../core/asset';

interface Props {
  name: PictureName;
  height?: number;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The width of everything that the lists hold. */
export const plateWidth = 345 * W;

/** Words that stand on the dark ground itself. */
export const onGround = { color: '#FFE9B0' };

/** A line of a list, on its painted ground. */
export function Plate({ name, height = assetSize(name).height * W, children, style }: Props) {
  return (
    <View style={[styles.plate, { height }, style]}>
      {/* A little longer: between lines whose heights are no whole pixels, the ground would show. */}
      <Backdrop stretch name={name} width={plateWidth} height={height + 1} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    ...row,
    width: plateWidth,
    alignSelf: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16 * W,
  },
});
