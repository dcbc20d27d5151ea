import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

interface Props {
  /** There are no more shares than that; the others keep their places. */
  most: number;
  value: number;
  onChange: (value: number) => void;
}

/** How many of the luckiest have to do the task: one to three. */
export function PunishCountSelector({ most, value, onChange }: Props) {
  useEffect(() => {
    if (most && most < value) onChange(most);
  }, [most, value, onChange]);
  return (
    <View role="radiogroup" style={styles.row}>
      {[1, 2, 3].map((count) => (
        <Tap
          key={count}
          role="radio"
          aria-checked={count === value}
          disabled={count > Math.max(1, most)}
          hitSlop={2}
          onPress={() => onChange(count)}
          style={[
            styles.option,
            count === value && styles.chosen,
            count > Math.max(1, most) && Style.Shared.btnDisabled,
          ]}
        >
          <Text style={[styles.text, count === value && styles.onGold]}>
            {count}
            {translate('advSendPacketPunishP')}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 * W },
  option: {
    minWidth: 40 * W,
    height: 34 * W,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  chosen: { backgroundColor: colors.goldFill },
  text: { fontSize: type.body, color: colors.goldInk },
  onGold: { color: colors.nightWords },
});
