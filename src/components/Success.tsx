import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toasts } from './overlay/toasts';
import { Picture, type PictureName } from './Picture';
import { centred, colors, hairline, Style, type, W } from './theme';

interface CardProps {
  text: string;
  picture?: PictureName;
  /** True for a black card with golden text. */
  dark?: boolean;
}

/** A square card with a tick, for something that has worked. */
export function SuccessTipCard({ text, picture = 'icon_yellow_right', dark }: CardProps) {
  useEffect(() => toasts.endMeanwhile(), []);
  return (
    <View role="status" style={[styles.card, dark && styles.dark]}>
      <Picture name={picture} />
      <Text style={[styles.cardText, dark && styles.gold]}>{text}</Text>
    </View>
  );
}

export function SuccessTextTip({ text }: { text: string }) {
  return (
    <View role="status" style={styles.line}>
      <Text numberOfLines={1} style={styles.lineText}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...centred,
    width: 200 * W,
    height: 200 * W,
    padding: 16 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.page,
  },
  cardText: {
    marginTop: 18 * W,
    fontSize: 16 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.words,
  },
  dark: {
    backgroundColor: colors.night,
    borderWidth: hairline,
    borderColor: colors.nightLine,
  },
  gold: { color: colors.gold },
  line: {
    maxWidth: 0.7 * Style.Constants.windowWidth,
    paddingVertical: 10 * W,
    paddingHorizontal: 16 * W,
    borderRadius: 6 * W,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  lineText: { fontSize: type.body, color: colors.gold },
});
