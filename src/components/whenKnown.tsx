import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { thousands } from '../i18n/thousands';
import { colors, W } from './theme';

/** A quiet bar in place of a value that isn't known yet. It can also stand inside a line of text. */
const Unknown = () => <View aria-hidden style={styles.bar} />;

const plainly = (value: unknown): string => (typeof value === 'number' ? thousands(value) : String(value));

/**
 * Renders a value as soon as it is known:
 *
 *     <Text>{whenKnown(total, yuan)}</Text>
 */
export const whenKnown = <Value,>(
  value: Value | null | undefined,
  draw: (value: Value) => ReactNode = plainly,
): ReactNode => (value == null ? <Unknown /> : draw(value));

const styles = StyleSheet.create({
  bar: { width: 48 * W, height: 10 * W, borderRadius: 5 * W, backgroundColor: colors.awaited },
});
