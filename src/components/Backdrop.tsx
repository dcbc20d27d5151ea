import { StyleSheet } from 'react-native';
import { Picture, type PictureName } from './Picture';
import { Style } from './theme';

const { windowWidth, windowHeight } = Style.Constants;

/** A picture behind everything else on a page, over the whole window. */
export const Backdrop = ({ name }: { name: PictureName }) => (
  <Picture
    name={name}
    width={windowWidth}
    height={windowHeight}
    resizeMode="cover"
    style={StyleSheet.absoluteFill}
  />
);
