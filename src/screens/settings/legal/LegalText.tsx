import { ScrollView, StyleSheet, Text } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { colors, W } from '../../../components/theme';

export type Block = [style: 'h2' | 'h3' | 'p', text: string];

export const LegalText = ({ title, blocks }: { title: string; blocks: Block[] }) => (
  <Screen title={title}>
    <Blocks blocks={blocks} />
  </Screen>
);

export const Blocks = ({ blocks }: { blocks: Block[] }) => (
  <ScrollView contentContainerStyle={styles.page}>
    {blocks.map(([style, text], at) => (
      <Text
        // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes
        key={at}
        role={style === 'p' ? undefined : 'heading'}
        style={[styles.block, styles[style]]}
      >
        {text}
      </Text>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { paddingBottom: 28 * W },
  block: { marginTop: 14, marginHorizontal: 14, color: colors.words },
  h2: { paddingTop: 22, fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: colors.words },
  h3: { fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: colors.words },
  p: { fontSize: 14, lineHeight: 22 },
});
