import { LinearGradient } from 'expo-linear-gradient';
import { createContext, type ReactNode } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { colors, edge, W } from './theme';

/** Whether rows lie on a `NightCard`, and are written in gold and white. */
export const AtNight = createContext(false);

/** The dark card for everything about money, such as a balance or payments, with some gold in the corner. */
export const NightCard = ({ children, style }: { children: ReactNode; style?: ViewStyle }) => (
  <AtNight value={true}>
    <LinearGradient
      colors={[colors.nightGlow, colors.nightCard]}
      locations={[0, 0.7]}
      start={{ x: 1, y: 0 }}
      end={{ x: 0.3, y: 1 }}
      style={[styles.card, style]}
    >
      {children}
    </LinearGradient>
  </AtNight>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: edge, marginBottom: 12 * W, borderRadius: 12 * W, overflow: 'hidden' },
});
