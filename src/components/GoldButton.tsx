import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { colors, goldShine, Style, W } from './theme';

interface Props {
  text: string;
  onPress: () => void;
  disabled?: boolean;
  /** Something is missing still: it looks so, but a touch says what. */
  dimmed?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The one thing to do on a dark page. */
export function GoldButton({ text, onPress, disabled = false, dimmed = disabled, style }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={text}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [Style.Shared.newButton, styles.button, pressed && styles.pressed, style]}
    >
      <LinearGradient colors={goldShine} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.shine} />
      <Text style={[styles.text, dimmed && styles.dimmed]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: 24 * W },
  pressed: { opacity: 0.85 },
  shine: StyleSheet.absoluteFill,
  text: { fontSize: 17 * W, fontWeight: '700', color: colors.onGold },
  dimmed: { opacity: 0.35 },
});
