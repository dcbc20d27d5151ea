import { Pressable, StyleSheet, Text } from 'react-native';
import { colors, lineAbove, W } from '../../components/theme';

interface Props {
  data: { id: string | number; name: string };
  onClickCallBack: () => void;
}

export const QuestionAnswerButton = ({ data, onClickCallBack }: Props) => (
  <Pressable
    role="button"
    onPress={onClickCallBack}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    {({ pressed }) => <Text style={[styles.text, pressed && styles.pressedText]}>{data.name}</Text>}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { ...lineAbove, padding: 20 * W },
  pressed: { backgroundColor: '#EABD19' },
  text: { fontSize: 18 * W, textAlign: 'center', color: colors.words },
  pressedText: { color: colors.nightWords },
});
