import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Tap } from '../../../components/Tap';
import { colors, Style, W } from '../../../components/theme';

interface Props {
  btnText: string;
  pressCallback?: () => void;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
}

/** The wide button below what a member fills in. */
export const GoldTextButton = ({ btnText, pressCallback, btnStyle, btnTextStyle }: Props) => (
  <Tap label={btnText} onPress={pressCallback} style={[styles.frame, btnStyle]}>
    <Text style={[styles.text, btnTextStyle]}>{btnText.trim()}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  frame: {
    width: Style.Constants.windowWidth - 56 * W,
    height: 48 * W,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  text: { fontSize: 17 * W, fontWeight: '700', color: colors.goldInk },
});
