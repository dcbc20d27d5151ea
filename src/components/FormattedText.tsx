import { StyleSheet, Text, type TextProps } from 'react-native';
import type { RichText } from '../core/ui';
import { colors } from './theme';

interface Props extends TextProps {
  text: RichText;
  /** The shade of gold that can be read on the background. */
  gold?: string;
}

/** A plain text, or one in which some pieces are bold or golden. */
export function FormattedText({ text, gold = colors.goldInk, ...rest }: Props) {
  return (
    <Text {...rest}>
      {typeof text === 'string'
        ? text
        : text.map((piece, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: pieces of one sentence never change places
            <Text key={at} style={[piece.bold && styles.bold, piece.gold && { color: gold }]}>
              {piece.text}
            </Text>
          ))}
    </Text>
  );
}

const styles = StyleSheet.create({ bold: { fontWeight: '700' } });
