import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { Picture, type PictureName } from '../../components/Picture';
import { W } from '../../components/theme';

const places = 9;
const [width, height] = [28 * W, 36 * W];

/** The amount in the prize pool. A digit that changes rolls to the new one. */
export function AnimalDigitRoller({ value }: { value: number }) {
  const text = value >= 10 ** places ? '9'.repeat(places) : String(value).padStart(places, '0');
  return (
    <View accessible aria-label={String(value)} style={styles.row}>
      {[...text].map((digit, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the digits keep their places
        <AnimalRollingDigit key={place} digit={Number(digit)} />
      ))}
    </View>
  );
}

function AnimalRollingDigit({ digit }: { digit: number }) {
  const at = useAnimatedValue();
  useEffect(() => {
    Animated.timing(at, { toValue: -digit * height, duration: 500, useNativeDriver: false }).start();
  }, [at, digit]);
  return (
    <View style={styles.digit}>
      <Animated.View style={{ transform: [{ translateY: at }] }}>
        {Array.from({ length: 10 }, (_, index) => (
          <Picture
            // biome-ignore lint/suspicious/noArrayIndexKey: the digits keep their places
            key={index}
            name={`animals_digit_${index}` as PictureName}
            width={width}
            height={height}
          />
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', width: 300 * W, height: 35 * W, overflow: 'hidden' },
  digit: { width, height, overflow: 'hidden' },
});
