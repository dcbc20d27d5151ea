import { Pressable, StyleSheet, Text } from 'react-native';
import { colors, lineAbove, W } from '../../components/theme';

interface Props {
  text: string;
  onPress: () => void;
}

export const QuestionAnswerButton = ({ text, onPress }: Props) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    {({ pressed }) => <Text style={[styles.text, pressed && styles.pressedText]}>{text}</Text>}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { ...lineAbove, padding: 20 * W },
  pressed: { backgroundColor: '#EABD19' },
  text: { fontSize: 18 * W, textAlign: 'center', color: colors.words },
  pressedText: { color: colors.nightWords },
});
