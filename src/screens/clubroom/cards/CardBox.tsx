import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../../components/Tap';
import { centred, colors, goldShine, row, type, W } from '../../../components/theme';

/** What goes on in a club, in a dark bar above its messages. */
export const CardBox = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>;

/** The one thing to do about it. */
export const CardButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Tap rest={1000} onPress={onPress} style={styles.button}>
    <LinearGradient colors={goldShine} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.shine} />
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Tap>
);

export const cardText = StyleSheet.create({
  column: { flex: 1, rowGap: 3 * W },
  heading: { fontSize: type.fine, lineHeight: 16 * W, color: colors.gold },
  quiet: { color: colors.nightSoftWords },
  body: { fontSize: 14 * W, lineHeight: 19 * W, color: colors.nightWords },
});

const styles = StyleSheet.create({
  box: {
    ...row,
    minHeight: 56 * W,
    columnGap: 12 * W,
    paddingHorizontal: 14 * W,
    paddingVertical: 10 * W,
    borderRadius: 10 * W,
    backgroundColor: 'rgba(22,21,19,0.94)',
    boxShadow: '0 4px 12px rgba(0,0,0,0.16)',
  },
  button: {
    ...centred,
    minWidth: 64 * W,
    height: 30 * W,
    paddingHorizontal: 12 * W,
    borderRadius: 15 * W,
    overflow: 'hidden',
  },
  shine: StyleSheet.absoluteFill,
  text: { fontSize: 13 * W, fontWeight: '700', color: colors.onGold },
});
