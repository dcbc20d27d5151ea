import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { colors, W } from '../theme';
import { UserAvatar } from './UserAvatar';

interface Props {
  item: { id: string; nickname: string };
  select: boolean;
  /** Hears what the mark was before the touch; whoever keeps the choice turns it over. */
  onPress: (select: boolean) => void;
}

/** A friend in a list from which several can be chosen. */
export const PickRow = memo(({ item, select, onPress }: Props) => (
  <Tap
    role="checkbox"
    aria-checked={select}
    label={item.nickname}
    onPress={() => onPress(select)}
    style={styles.row}
  >
    <UserAvatar user={{ id: item.id }} size={36 * W} />
    <Text numberOfLines={1} style={styles.name}>
      {item.nickname}
    </Text>
    <Picture name={select ? '_choosely' : '_noChoose'} width={18} height={18} />
  </Tap>
));

const styles = StyleSheet.create({
  row: { height: 60, flexDirection: 'row', alignItems: 'center', paddingLeft: 15 * W, paddingRight: 10 * W },
  name: { flex: 1, marginHorizontal: 10 * W, fontSize: 16 * W, color: colors.words },
});
