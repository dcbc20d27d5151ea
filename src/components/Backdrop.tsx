import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from './Picture';
import { Style } from './theme';

const { windowWidth, windowHeight } = Style.Constants;

interface Props {
  name: PictureName;
  /** By default the window's. */
  width?: number;
  height?: number;
  /** All of it is seen, in another shape: for shades. */
  stretch?: boolean;
}

/** A picture behind everything that follows, or a shade over everything before. No finger meets it. */
export const Backdrop = ({ name, width = windowWidth, height = windowHeight, stretch }: Props) => (
  <View pointerEvents="none" style={StyleSheet.absoluteFill}>
    <Picture name={name} width={width} height={height} resizeMode={stretch ? 'stretch' : 'cover'} />
  </View>
);
