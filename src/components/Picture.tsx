import { type StyleProp, View, type ViewStyle } from 'react-native';
import { W } from './theme';

export type PictureName = string;

interface Props {
  name: PictureName;
  /** The longer side in points; without it, the size that the picture was drawn for. */
  size?: number;
  width?: number;
  height?: number;
  /** For those who can't see it, when no text beside it says the same. */
  label?: string;
  tint?: string;
  style?: StyleProp<ViewStyle>;
}

/** Stands in until the built-in pictures have landed. */
export function Picture({ size = 20 * W, width = size, height = size, style }: Props) {
  return <View style={[{ width, height, borderRadius: height / 2, backgroundColor: '#CFA948' }, style]} />;
}

/** A picture with words in it: each language has its own. */
export const LocalPicture = ({ name, ...rest }: Props) => <Picture name={name} {...rest} />;
