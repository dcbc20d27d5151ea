import type { StyleProp, ViewStyle } from 'react-native';
import { translate } from '../../i18n/translate';
import { focus } from '../../platform/focus';
import { Picture, type PictureName } from '../Picture';
import { Tap } from '../Tap';

interface Props {
  icon?: PictureName;
  size?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * Empties the field beside it. The Tab key leads past it to the next field: whoever types has other keys to
 * empty a field, and would press this one by mistake.
 */
export const ClearButton = ({ icon = 'dismiss_grey_icon', size, onPress, style }: Props) => (
  <Tap {...focus.notByTab} label={translate('clear')} onPress={onPress} style={style}>
    <Picture name={icon} size={size} />
  </Tap>
);
