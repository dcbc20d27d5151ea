import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, Style, type, W } from '../../../components/theme';

/** A line of the system's own, in the middle of the conversation. */
export const Notice = ({ children }: { children: ReactNode }) => (
  <View style={styles.box}>
    <Text style={styles.text}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    maxWidth: 0.672 * Style.Constants.windowWidth,
    paddingHorizontal: 9 * W,
    paddingVertical: 4 * W,
    borderRadius: 4 * W,
    backgroundColor: colors.card,
  },
  text: { fontSize: type.small, lineHeight: 20 * W, textAlign: 'center', color: colors.quiet },
});
