import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../../components/Badge';
import { Switch } from '../../../components/controls/Switch';
import { colors, hairline, row, type, W } from '../../../components/theme';

interface Props {
  text: string;
  description?: string;
  dot?: boolean;
  value: boolean;
  onAsk: (on: boolean) => void;
}

/**
 * A switch that shows a stored value. A touch doesn't change the value, but calls `onAsk`, which may do so.
 */
export const SwitchLine = ({ text, description, dot, value, onAsk }: Props) => (
  <View style={styles.line}>
    <View style={styles.words}>
      <View style={styles.label}>
        <Text style={styles.text}>{text}</Text>
        {dot && <Dot />}
      </View>
      {description && <Text style={styles.description}>{description}</Text>}
    </View>
    <Switch label={text} value={value} onValueChange={onAsk} />
  </View>
);

const styles = StyleSheet.create({
  line: {
    ...row,
    minHeight: 60 * W,
    columnGap: 16 * W,
    marginHorizontal: 30 * W,
    paddingVertical: 10 * W,
    borderBottomWidth: hairline,
    borderBottomColor: '#BFBFBF',
  },
  words: { flex: 1, rowGap: 4 * W },
  label: { ...row, gap: 4 * W },
  text: { flexShrink: 1, fontSize: 16 * W, color: '#5C5C5C' },
  description: { fontSize: type.fine, color: colors.softWords },
});
