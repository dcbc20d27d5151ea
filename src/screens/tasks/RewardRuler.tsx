import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Field } from '../../components/form/Field';
import { Picture } from '../../components/Picture';
import { across, colors, row, Style, type, W } from '../../components/theme';
import { useTimer } from '../../components/useTimer';
import { translate } from '../../i18n/translate';
import { diamondsAsYuan, yuan } from '../../services/wallet/amounts';
import { after } from '../../utils/after';
import { clamp } from '../../utils/clamp';
import { digitsOf } from '../../utils/text/typed';

/** The limits of a reward, in diamonds. */
export const leastReward = 50;
export const mostReward = 10_000;

/** Diamonds per tick of the ruler. There are ten ticks between two labels. */
const perTick = 10;
const tick = 6;
const ticks = Array.from({ length: 10 }, (_, index) => index);
const section = ticks.length * tick;
const labels = Array.from({ length: mostReward / 100 + 1 }, (_, index) => index * 100);
const middle = Style.Constants.scrolledWidth / 2;
const margin = middle - section / 2;

/**
 * Milliseconds after the last scroll event until the ruler counts as still: browsers report the final
 * position late.
 */
const scrollEndDelay = 200;
/** Milliseconds after the last typed digit until the ruler moves to the number. */
const typingDelay = 500;
/** Milliseconds until the page has opened and the ruler can move to its first value. */
const openingDelay = 300;

interface Props {
  value: number;
  onChange: (value: number) => void;
}

/** The input of a reward: a ruler that is dragged under its pointer, and a field to type the number. */
export function RewardRuler({ value, onChange }: Props) {
  const ruler = useRef<FlatList>(null);
  const stillness = useTimer();
  /** The value that the ruler shows, and its scroll offset. A typed value may lie between two ticks. */
  const shown = useRef<{ value: number; x: number }>(undefined);
  const [show] = useState(() => (value: number, animated: boolean) => {
    const x = (value / perTick) * tick;
    shown.current = { value, x };
    ruler.current?.scrollToOffset({ offset: x, animated });
  });
  useEffect(() => {
    if (shown.current?.value === value) return;
    return after(shown.current ? typingDelay : openingDelay, () => show(value, true));
  }, [value, show]);
  const rest = (x: number) => {
    if (!shown.current || Math.abs(x - shown.current.x) < tick / 2) return;
    const nearest = clamp(Math.round(x / tick) * perTick, 0, mostReward);
    show(nearest, false);
    onChange(nearest);
  };
  return (
    <View>
      <Text style={styles.title}>{translate('rewardCount')}</Text>
      <View style={styles.sum}>
        <Field
          aria-label={translate('rewardCount')}
          inputMode="numeric"
          value={value ? String(value) : ''}
          onChangeText={(text) => onChange(Math.min(mostReward, Number(digitsOf(text))))}
          style={[styles.number, { width: Math.max(50, String(value).length * 19) * W }]}
        />
        <Picture name="icon_diamonds" size={20 * W} />
      </View>
      <View style={styles.tip}>
        {value < leastReward ? (
          <>
            <Text style={styles.tipText}>{translate('rewardAmountNotLessThan')}</Text>
            <View style={styles.tipEnd} />
          </>
        ) : (
          <Text style={styles.value}>{yuan(diamondsAsYuan(value))}</Text>
        )}
      </View>
      <View>
        <FlatList
          ref={ruler}
          horizontal
          data={labels}
          keyExtractor={String}
          renderItem={renderSection}
          getItemLayout={(_, index) => ({ length: section, offset: margin + index * section, index })}
          showsHorizontalScrollIndicator={false}
          snapToInterval={tick}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => {
            const { x } = nativeEvent.contentOffset;
            stillness.start(() => rest(x), scrollEndDelay);
          }}
          contentContainerStyle={styles.strip}
        />
        <View pointerEvents="none" style={styles.veils}>
          <Picture name="selectLeft" width={38} height={36} />
          <Picture name="topArrow" height={40} />
          <Picture name="selectRight" width={38} height={36} />
        </View>
      </View>
    </View>
  );
}

/**
 * Renders the ticks around a label, the long one directly below it. Ticks before the first and after the last
 * value are hidden.
 */
const renderSection = ({ item: label }: { item: number }) => (
  <View style={styles.section}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.ticks}>
      {ticks.map((index) => {
        const isOutside = (label === 0 && index < 5) || (label === mostReward && index > 5);
        return (
          <View key={index} style={[styles.tick, index === 5 && styles.long, isOutside && styles.none]} />
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { marginTop: 8 * W, textAlign: 'center', fontSize: type.small, color: colors.softWords },
  sum: { ...row, justifyContent: 'center' },
  value: { fontSize: type.small, color: colors.softWords },
  number: { height: 48 * W, fontSize: 30 * W, fontWeight: '700', color: colors.goldInk },
  tip: { height: 34 * W, alignItems: 'center' },
  tipText: {
    paddingHorizontal: 12 * W,
    paddingVertical: 5 * W,
    borderRadius: 4 * W,
    overflow: 'hidden',
    fontSize: type.small,
    color: colors.nightWords,
    backgroundColor: colors.words,
  },
  tipEnd: {
    width: 8 * W,
    height: 8 * W,
    marginTop: -4 * W,
    transform: [{ rotate: '45deg' }],
    backgroundColor: colors.words,
  },
  strip: { paddingHorizontal: margin, paddingVertical: 20 },
  section: { width: section },
  label: { textAlign: 'center', fontSize: type.fine, color: colors.softWords },
  ticks: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderBottomWidth: 1,
    borderBottomColor: colors.words,
  },
  tick: { width: 1, height: 4, marginRight: tick - 1, backgroundColor: '#C1C1C1' },
  long: { height: 8, backgroundColor: '#6C6C6C' },
  none: { opacity: 0 },
  veils: {
    ...across,
    bottom: 20,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
});
