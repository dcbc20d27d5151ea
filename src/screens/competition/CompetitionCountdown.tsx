import { Fragment, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useIsFront } from '../../components/screen/useIsFront';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import { twoDigits } from '../../utils/time/clock';
import { endInMs, timeLeft } from '../../utils/time/timeLeft';

interface Props {
  /** When the competition ends, by the service's clock. */
  until: number;
  /** True while the first place is being defended: the countdown then shows minutes instead of hours. */
  defending: boolean;
  /** Shows the countdown as a single line for the header, instead of the large numbers on the cover. */
  inLine?: boolean;
}

const characters: Record<string, string> = { DAY: '天', HOUR: '时', MIN: '分', SEC: '秒' };
const shortUnit = (unit: string) => (inChinese() ? characters[unit] : `${unit[0].toLowerCase()} `);

/** Returns the milliseconds left until `end`. Updates every second while the page is in front. */
function useLeft(end: number): number {
  const isFront = useIsFront();
  const { worldActivityStore } = createStores();
  const [left, setLeft] = useState(() => end - worldActivityStore.now());
  useEffect(() => {
    if (!isFront) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tick = () => {
      const now = end - worldActivityStore.now();
      setLeft(now);
      if (now > 0) timer = setTimeout(tick, (now % 1000) + 1);
    };
    tick();
    return () => clearTimeout(timer);
  }, [end, isFront, worldActivityStore]);
  return left;
}

export function CompetitionCountdown({ until, defending, inLine = false }: Props) {
  const { numbers, units = [] } = timeLeft(useLeft(endInMs(until)));
  const parts = numbers.map((number, at) => ({ number, unit: units[at] })).slice(defending ? 1 : 0);
  if (inLine)
    return (
      <Text role="timer" style={styles.line}>
        {parts.map(({ number, unit }) => number + shortUnit(unit)).join('')}
      </Text>
    );
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{translate(defending ? 'defenseEndsIn' : 'competitionEndsIn')}</Text>
      <View role="timer" style={styles.row}>
        {parts.map(({ number, unit }, at) => (
          <Fragment key={unit}>
            {at > 0 && <Text style={styles.colon}>{parts[at - 1].unit === 'DAY' ? ' ' : ':'}</Text>}
            <View style={styles.part}>
              <Text style={styles.number}>{twoDigits(number)}</Text>
              <Text style={styles.unit}>{unit === 'SEC' ? 'SECOND' : unit}</Text>
            </View>
          </Fragment>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { fontSize: 17 * W, fontWeight: '700', color: colors.nightWords },
  box: { alignItems: 'center' },
  title: { marginBottom: 4 * W, fontSize: type.fine, color: colors.nightWords },
  row: { flexDirection: 'row' },
  part: { alignItems: 'center', minWidth: 30 * W },
  number: { fontSize: 22 * W, fontWeight: '700', fontVariant: ['tabular-nums'], color: colors.nightWords },
  colon: {
    width: 10 * W,
    fontSize: 20 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.nightWords,
  },
  unit: { fontSize: type.tiny, color: colors.nightWords },
});
