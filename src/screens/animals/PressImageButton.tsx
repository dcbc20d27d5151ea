import type { StyleProp, ViewStyle } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';

interface Props {
  /** The button's name for screen readers. */
  label: string;
  autoImage: PictureName;
  /** The picture while the button is pressed. */
  pressInImage?: PictureName;
  width?: number;
  wrapStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A button that is a picture. */
export const PressImageButton = ({
  label,
  autoImage,
  pressInImage = autoImage,
  width,
  wrapStyle,
  onPress,
}: Props) => (
  <Tap label={label} onPress={onPress} style={wrapStyle}>
    {({ pressed }) => <Picture name={pressed ? pressInImage : autoImage} width={width} />}
  </Tap>
);
