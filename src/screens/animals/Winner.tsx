import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { row, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import type { SomeUser } from '../../components/user/useUser';
import { whenKnown } from '../../components/whenKnown';
import { openHomePage } from '../../services/user/openHomePage';

const medals = ['animal_rank_first', 'animal_rank_second', 'animal_rank_third'] as const;

interface Props {
  index: number;
  user: SomeUser & { nickname: string };
  diamonds: number;
  onOpen?: () => void;
}

/** A row of the winners' list. */
export const Winner = ({ index, user, diamonds, onOpen }: Props) => (
  <Tap
    role="link"
    label={user.nickname}
    onPress={() => {
      openHomePage(user.id);
      onOpen?.();
    }}
    style={styles.row}
  >
    <View style={styles.place}>
      {medals[index] ? (
        <Picture name={medals[index]} width={20 * W} />
      ) : (
        <Text style={styles.text}>{index + 1}</Text>
      )}
    </View>
    <UserAvatar user={user} size={(index ? 24 : 28) * W} />
    <Text numberOfLines={1} style={[styles.name, index === 0 && styles.first]}>
      {user.nickname}
    </Text>
    <Text style={styles.text}>{whenKnown(diamonds)}</Text>
    <Picture name="diamond" size={14 * W} />
  </Tap>
);

const styles = StyleSheet.create({
  row: { ...row, gap: 8 * W, paddingVertical: 6 * W, paddingHorizontal: 16 * W },
  place: { width: 26 * W, alignItems: 'center' },
  name: { flex: 1, fontSize: 14 * W, color: '#252525' },
  first: { fontSize: 16 * W, fontWeight: '500' },
  text: { fontSize: 14 * W, fontWeight: '600', color: '#252525' },
});
