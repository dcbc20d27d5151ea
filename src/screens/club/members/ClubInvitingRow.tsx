import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { VipShortBadge } from '../../../components/user/Tags';
import { UserAvatar } from '../../../components/user/UserAvatar';
import type { Friend } from '../../../models/friend';

export const rowHeight = 68;

interface Props {
  friend: Friend;
  select: boolean;
  /** Why the last invitation didn't reach the friend. */
  error?: string;
  onToggle: (id: string) => void;
}

export const ClubInvitingRow = memo(({ friend, select, error, onToggle }: Props) => (
  <Tap
    role="checkbox"
    aria-checked={select}
    label={[friend.nickname, error].filter(Boolean).join(', ')}
    hitSlop={0}
    onPress={() => onToggle(String(friend.user_id))}
    style={styles.row}
  >
    <Picture name={select ? '_choosely' : error ? '_error' : '_noChoose'} size={18} />
    <UserAvatar user={{ id: String(friend.user_id), avatar: friend.avatar }} size={48} />
    <View style={styles.who}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {friend.nickname}
        </Text>
        {Number(friend.vip) > 0 && <VipShortBadge vip={Number(friend.vip)} />}
      </View>
      {error && (
        <Text numberOfLines={2} style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  </Tap>
));

const styles = StyleSheet.create({
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 14 * W,
    paddingLeft: 16 * W,
    paddingRight: 36 * W,
  },
  who: { flex: 1, rowGap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 6 * W },
  name: { flexShrink: 1, fontSize: 16 * W, color: colors.ink },
  error: { fontSize: 12 * W, lineHeight: 15 * W, color: colors.danger },
});
