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

/** The width of all rows in the animal game's lists. */
export const plateWidth = 345 * W;

/** The colour of text that stands directly on the dark background. */
export const onGround = { color: '#FFE9B0' };

/** A row of a list, with a picture as its background. */
export function Plate({ name, height = assetSize(name).height * W, children, style }: Props) {
  return (
    <View style={[styles.plate, { height }, style]}>
      {/* One point higher, because the page would show between rows whose heights are no whole pixels. */}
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
