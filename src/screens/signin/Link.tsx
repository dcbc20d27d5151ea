import { Text, type TextStyle } from 'react-native';
import { Tap } from '../../components/Tap';
import { fields } from './fields';

export function Link({ text, onPress, style }: { text: string; onPress: () => void; style?: TextStyle }) {
  return (
    <Tap label={text} onPress={onPress}>
      <Text style={[fields.link, style]}>{text}</Text>
    </Tap>
  );
}
