import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { translate } from '../i18n/translate';
import { centred, colors, lineAbove } from './theme';

interface Props {
  options: string[];
  cancel: boolean;
  chosen?: number;
  /** Called with the index of an option. The cancel row has the index after the last one. */
  onChoose: (index: number) => void;
}

interface RowProps {
  text: string;
  quiet?: boolean;
  isChosen?: boolean;
  onPress: () => void;
}

function Row({ text, quiet, isChosen, onPress }: RowProps) {
  return (
    <Pressable
      role="button"
      aria-label={text}
      aria-pressed={isChosen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={[styles.text, quiet && styles.quiet, isChosen && styles.chosen]}>{text}</Text>
    </Pressable>
  );
}

export function ActionSheetPanel({ options, cancel, chosen, onChoose }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.sheet, { paddingBottom: bottom }]}>
      {options.map((text, index) => (
        <View key={text} style={index > 0 && styles.divided}>
          <Row
            text={text}
            isChosen={chosen === undefined ? undefined : index === chosen}
            onPress={() => onChoose(index)}
          />
        </View>
      ))}
      {cancel && (
        <View style={styles.apart}>
          <Row text={translate('cancel')} quiet onPress={() => onChoose(options.length)} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.page,
  },
  row: { ...centred, height: 57, paddingHorizontal: 16 },
  pressed: { backgroundColor: colors.card },
  divided: { ...lineAbove },
  apart: { borderTopWidth: 6, borderTopColor: colors.card },
  text: { fontSize: 17, color: colors.words },
  quiet: { color: colors.softWords },
  chosen: { fontWeight: '700', color: colors.goldInk },
});
