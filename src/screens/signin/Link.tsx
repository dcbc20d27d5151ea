import { Pressable, Text, type TextStyle } from 'react-native';
import { fields } from './fields';

export function Link({ text, onPress, style }: { text: string; onPress: () => void; style?: TextStyle }) {
  return (
    <Pressable role="button" aria-label={text} onPress={onPress}>
      <Text style={[fields.link, style]}>{text}</Text>
    </Pressable>
  );
}
