import { FlashList } from '@shopify/flash-list';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, lineBelow, type, W } from '../../../components/theme';

interface Props<Log> {
  title: string;
  records: readonly Log[];
  onClear: () => void;
  onOpen: (record: Log) => void;
  /** The text for an empty list. */
  empty?: string;
  children: (record: Log) => ReactNode;
}

/** A list of log records, newest first. */
export function LogList<Log>({ title, records, onClear, onOpen, empty, children }: Props<Log>) {
  return (
    <Screen title={title} right={{ text: '清空', onPress: onClear }}>
      <FlashList
        data={records}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => (
          <Tap onPress={() => onOpen(item)} style={styles.row}>
            {children(item)}
          </Tap>
        )}
        ListEmptyComponent={empty ? <Text style={styles.empty}>{empty}</Text> : null}
      />
    </Screen>
  );
}

/** One line of a record, cut where the screen ends. */
export const LogLine = ({ text, red = false }: { text: string; red?: boolean }) => (
  <Text numberOfLines={1} style={[styles.line, red && styles.red]}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  row: { ...lineBelow, padding: 16 * W, gap: 4 * W, justifyContent: 'center' },
  empty: { paddingTop: 200 * W, fontSize: type.body, textAlign: 'center', color: colors.softWords },
  line: { fontSize: type.small, lineHeight: 20 * W, color: colors.words },
  red: { color: colors.danger },
});
