import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from './Picture';
import { Style } from './theme';

const { windowWidth, windowHeight } = Style.Constants;

interface Props {
  name: PictureName;
  /** By default the width of the window. */
  width?: number;
  /** By default that of the window, also after the window was made larger. */
  height?: number;
  /** Stretches the picture to this size instead of cropping it. */
  stretch?: boolean;
}

/** A picture behind the elements that follow it, or a shade over those before it. Touches go through it. */
export const Backdrop = ({ name, width = windowWidth, height, stretch }: Props) => (
  <View pointerEvents="none" style={StyleSheet.absoluteFill}>
    <Picture
      name={name}
      width={width}
      height={height ?? windowHeight}
      resizeMode={stretch ? 'stretch' : 'cover'}
      style={height === undefined && styles.whole}
    />
  </View>
);

const styles = StyleSheet.create({ whole: { minHeight: '100%' } });
