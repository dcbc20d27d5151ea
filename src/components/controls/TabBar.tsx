import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../Badge';
import { Tap } from '../Tap';
import { colors, lineBelow, W } from '../theme';

interface Props {
  tabs: { text: string; dot?: boolean }[];
  active: number;
  onChange: (index: number) => void;
}

/** What the pages below are called; a line marks the one in view. */
export const TabBar = ({ tabs, active, onChange }: Props) => (
  <View role="tablist" style={styles.bar}>
    {tabs.map(({ text, dot }, index) => (
      <Tap
        key={text}
        role="tab"
        aria-selected={index === active}
        onPress={() => onChange(index)}
        style={styles.tab}
      >
        <View>
          <Text style={[styles.text, index === active && styles.active]}>{text}</Text>
          {dot && <Dot corner={[-2 * W, -10 * W]} />}
        </View>
        <View style={[styles.line, index !== active && styles.hidden]} />
      </Tap>
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: { ...lineBelow, flexDirection: 'row' },
  tab: { flex: 1, height: 44 * W, alignItems: 'center', justifyContent: 'flex-end', gap: 9 * W },
  text: { fontSize: 16 * W, color: colors.softWords },
  active: { color: colors.goldInk },
  line: { width: 30 * W, height: 2 * W, backgroundColor: colors.gold },
  hidden: { opacity: 0 },
});
