import { StyleSheet, View } from 'react-native';
import { Chip } from '../../components/controls/Chip';
import { W } from '../../components/theme';
import { translate } from '../../i18n/translate';

interface Props {
  /** The number of the packet's shares: no more players than that can be chosen. */
  most: number;
  value: number;
  onChange: (value: number) => void;
}

/** The choice of how many players have to do the task: the one, two or three with the luckiest shares. */
export function PunishCountSelector({ most, value, onChange }: Props) {
  return (
    <View role="radiogroup" style={styles.row}>
      {[1, 2, 3].map((count) => (
        <Chip
          key={count}
          text={`${count}${translate('advSendPacketPunishP')}`}
          chosen={count === value}
          disabled={count > Math.max(1, most)}
          onPress={() => onChange(count)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 * W },
});
