import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, type, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import type { WorldWallPost } from '../../../models/worldWall';
import { shortCount } from './shortCount';

interface Props {
  likes: NonNullable<WorldWallPost['likes']>;
  goToHomeCallback: (userId: string) => void;
}

/** The members who liked a post, each with the number of likes. Only its author sees them. */
export const LikersRow = ({ likes, goToHomeCallback }: Props) => (
  <View style={styles.row}>
    <Picture name="worldwall_like_gold_outline_icon" style={styles.mark} />
    <View style={styles.people}>
      {likes.map(({ user, num }) => (
        <View key={user.id}>
          <UserAvatar user={user} size={30 * W} onPress={() => goToHomeCallback(user.id)} />
          <View style={styles.badge} pointerEvents="none">
            <Text style={styles.count}>+{shortCount(num)}</Text>
          </View>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: 10 * W },
  mark: { marginTop: 9 * W },
  people: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 10 * W },
  badge: {
    position: 'absolute',
    right: -6 * W,
    bottom: -3 * W,
    paddingHorizontal: 3 * W,
    borderRadius: 6 * W,
    backgroundColor: colors.goldFill,
  },
  count: { fontSize: type.tiny, lineHeight: 15 * W, fontWeight: '600', color: colors.nightWords },
});
