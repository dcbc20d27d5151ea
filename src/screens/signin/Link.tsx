import { Text, type TextStyle, View } from 'react-native';
import { Dot } from '../../components/Badge';
import { Tap } from '../../components/Tap';
import { W } from '../../components/theme';
import { fieldStyles } from './fieldStyles';

interface Props {
  text: string;
  onPress: () => void;
  /** Shows a dot: there is something new behind the link. */
  isNew?: boolean;
  style?: TextStyle;
}

export function Link({ text, onPress, isNew, style }: Props) {
  return (
    <Tap label={text} onPress={onPress}>
      <View>
        <Text style={[fieldStyles.link, style]}>{text}</Text>
        {isNew && <Dot corner={[8 * W, -10 * W]} />}
      </View>
    </Tap>
  );
}
