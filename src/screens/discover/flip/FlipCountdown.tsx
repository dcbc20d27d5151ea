import { Fragment, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useWhileFront } from '../../../components/screen/useScreen';
import { colors, type } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { after } from '../../../utils/after';
import { endInMs, timeLeft } from '../../../utils/time/timeLeft';
import { FlipDigit } from './FlipDigit';

interface Props {
  /**
   * The end of the countdown, in the service's time. When the end changes, the component needs another `key`.
   */
  until: number;
  /** Whether the countdown shows hundredths of a second. */
  fine?: boolean;
  size?: number;
}

const twoDigits = (value: number) => String(value).padStart(2, '0').slice(0, 2);

/** A countdown of three numbers on flipping cards, like a split-flap display. */
export function FlipCountdown({ until, fine = false, size = 28 }: Props) {
  const end = endInMs(until);
  const { worldActivityStore } = createStores();
  const [left, setLeft] = useState(() => end - worldActivityStore.now());

  useWhileFront(() => {
    let stop = () => {};
    const step = () => {
      const now = end - worldActivityStore.now();
      setLeft(now);
      if (now <= 0) return;
      if (fine) {
        const frame = requestAnimationFrame(step);
        stop = () => cancelAnimationFrame(frame);
      } else stop = after((now % 1000) + 1, step); // the digits change only once a second
    };
    step();
    return () => stop();
  });

  const { numbers, units } = timeLeft(left, fine);
  const marks = fine ? [':', '.'] : units?.[0] === 'DAY' ? ['', ':'] : [':', ':'];
  return (
    <View
      role="timer"
      aria-label={numbers
        .slice(0, fine ? 2 : 3)
        .map(twoDigits)
        .join(':')}
      style={styles.row}
    >
      {numbers.map((number, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the three numbers keep their places
        <Fragment key={at}>
          {at > 0 && <Separator mark={marks[at - 1]} size={size} />}
          <View style={styles.number}>
            <View style={styles.row} aria-hidden>
              {[...twoDigits(number)].map((digit, position) => (
                <FlipDigit
                  // biome-ignore lint/suspicious/noArrayIndexKey: the digits keep their places
                  key={position}
                  digit={digit}
                  place={2 * at + position + 1}
                  size={size}
                  fine={fine}
                  still={fine && at === 2}
                />
              ))}
            </View>
            {units && <Text style={styles.unit}>{units[at]}</Text>}
          </View>
        </Fragment>
      ))}
    </View>
  );
}

/** The separator between two numbers: a colon, a dot, or a gap. */
function Separator({ mark, size }: { mark: string; size: number }) {
  const dot = { width: 0.14 * size, height: 0.14 * size, borderRadius: 0.07 * size };
  return (
    <View
      style={{
        marginHorizontal: 0.18 * size,
        marginTop: 0.36 * size,
        height: 0.5 * size,
        justifyContent: 'space-between',
      }}
    >
      <View style={[dot, mark === ':' && styles.dot]} />
      <View style={[dot, mark !== '' && styles.dot]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  number: { alignItems: 'center' },
  dot: { backgroundColor: colors.page },
  unit: {
    marginTop: 2.6,
    fontSize: type.tiny,
    color: colors.nightWords,
    textShadowColor: 'rgba(0,0,0,0.85)',
    textShadowOffset: { width: -1, height: 1 },
    textShadowRadius: 10,
  },
});
