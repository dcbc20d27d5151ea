import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { colors, Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

export const leastReward = 50;
export const mostReward = 10_000;

/** One tick is ten diamonds. */
const tick = 6;
const perTick = 10;
const section = 10 * tick;
const labels = Array.from({ length: mostReward / 100 + 1 }, (_, index) => index * 100);
const settled = 120;

interface Props {
  value: number;
  onChange: (value: number) => void;
}

/** A ruler to pull under its pointer, and a field for those who know the number. */
export function RewardRuler({ value, onChange }: Props) {
  const ruler = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The number under the pointer: a typed one that the ruler has just gone to is no new one. */
  const under = useRef<number>(undefined);
  useEffect(() => {
    if (under.current === value) return;
    const jump = setTimeout(() => {
      under.current = value;
      ruler.current?.scrollTo({ x: (Math.min(value, mostReward) / perTick) * tick, animated: true });
    }, 300);
    return () => clearTimeout(jump);
  }, [value]);
  useEffect(() => () => clearTimeout(timer.current), []);

  const rest = (x: number) => {
    const snapped = Math.min(mostReward, Math.max(0, Math.round(x / tick) * perTick));
    if (under.current !== undefined && Math.abs(snapped - under.current) < perTick) return;
    under.current = snapped;
    onChange(snapped);
  };
  return (
    <View>
      <View style={styles.sum}>
        <Text style={styles.yuan}>￥</Text>
        <TextInput
          aria-label={translate('rewardCount')}
          inputMode="numeric"
          maxLength={5}
          value={value ? String(value) : ''}
          onChangeText={(text) => onChange(Math.min(mostReward, Number(text.replace(/\D/g, ''))))}
          style={styles.number}
        />
      </View>
      <ScrollView
        ref={ruler}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={tick}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => {
          clearTimeout(timer.current);
          timer.current = setTimeout(rest, settled, nativeEvent.contentOffset.x);
        }}
        contentContainerStyle={styles.strip}
      >
        {labels.map((label) => (
          <View key={label} style={styles.section}>
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
            <View style={styles.mark} />
          </View>
        ))}
      </ScrollView>
      <View pointerEvents="none" style={styles.pointer} />
    </View>
  );
}

const middle = Style.Constants.windowWidth / 2;

const styles = StyleSheet.create({
  sum: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  yuan: { fontSize: 20 * W, color: colors.goldInk },
  number: {
    width: 100 * W,
    height: 52 * W,
    fontSize: 30 * W,
    fontWeight: '700',
    color: colors.goldInk,
    outlineStyle: 'none' as 'solid',
  },
  strip: { paddingLeft: middle - section / 2, paddingRight: middle - section / 2, paddingVertical: 14 * W },
  section: { width: section, alignItems: 'center', borderBottomWidth: 1, borderBottomColor: colors.inkSoft },
  label: { fontSize: type.tiny, color: colors.grey },
  mark: { width: 1, height: 10 * W, marginTop: 6 * W, backgroundColor: colors.grey },
  pointer: {
    position: 'absolute',
    left: middle - 1,
    bottom: 12 * W,
    width: 2,
    height: 34 * W,
    backgroundColor: colors.gold,
  },
});
