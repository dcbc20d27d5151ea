import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import type { PageProps } from '../../../core/ui';
import { toggled } from '../../../utils/collections';
import { detailsOf } from './fetchRecord';

/** The first three rows (URL, method and status) are short and can't be collapsed. */
const short = 3;

export default function FetchDetailScreen({ route }: PageProps<'FetchDetailScreen'>) {
  const rows = detailsOf(route?.params?.request ?? {});
  const [collapsed, setCollapsed] = useState<string[]>([]);
  /** Whether the button for all rows has collapsed them. Collapsing single rows doesn't change this state. */
  const [isAllCollapsed, setAllCollapsed] = useState(false);

  const flipAll = () => {
    setCollapsed(isAllCollapsed ? [] : rows.slice(short).map(([name]) => name));
    setAllCollapsed(!isAllCollapsed);
  };
  const flip = (name: string) => setCollapsed(toggled(collapsed, name));

  return (
    <Screen title="请求详情" right={{ text: isAllCollapsed ? '展开全部' : '收起全部', onPress: flipAll }}>
      <ScrollView style={styles.page}>
        {rows.slice(0, short).map(([name, text]) => (
          <View key={name} style={[styles.cell, styles.line]}>
            <Text style={styles.name}>{name}:</Text>
            <Text selectable style={[styles.text, styles.beside]}>
              {text}
            </Text>
          </View>
        ))}
        {rows.slice(short).map(([name, text]) => {
          const isOpen = !collapsed.includes(name);
          return (
            <View key={name} style={styles.cell}>
              <Tap aria-expanded={isOpen} onPress={() => flip(name)} style={[styles.line, styles.between]}>
                <Text style={styles.name}>{name}:</Text>
                <Text style={styles.name}>{isOpen ? '收起' : '展开'}</Text>
              </Tap>
              {isOpen && (
                <Text selectable style={styles.text}>
                  {text}
                </Text>
              )}
            </View>
          );
        })}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  cell: { marginBottom: 8 * W, padding: 16 * W, gap: 8 * W, backgroundColor: colors.page },
  line: { flexDirection: 'row', gap: 8 * W },
  between: { justifyContent: 'space-between' },
  name: { fontSize: type.body, color: colors.danger },
  text: { fontSize: type.small, lineHeight: 20 * W, color: colors.words },
  beside: { flex: 1 },
});
