import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { VipShortBadge } from '../../../components/user/Tags';
import { UserAvatar } from '../../../components/user/UserAvatar';
import type { PartyMember } from '../../../models/party';

interface Props {
  user: PartyMember['user'];
  onPress: () => void;
  /** With a mark, several can be chosen. */
  selected?: boolean;
}

/** Somebody in a party's chat. */
export const MemberRow = observer(({ user, onPress, selected }: Props) => (
  <Tap
    {...(selected !== undefined && { role: 'checkbox' as const, 'aria-checked': selected })}
    label={user.nickname}
    onPress={onPress}
    style={styles.row}
  >
    {selected !== undefined && <Picture name={selected ? '_choosely' : '_noChoose'} size={18} />}
    <UserAvatar user={user} size={48} />
    <Text numberOfLines={1} style={styles.name}>
      {user.nickname}
    </Text>
    <VipShortBadge vip={Number(user.vip ?? 1)} />
  </Tap>
));

const styles = StyleSheet.create({
  row: { height: 68, flexDirection: 'row', alignItems: 'center', gap: 12 * W, paddingHorizontal: 16 * W },
  name: { flexShrink: 1, fontSize: 16 * W, color: colors.words },
});
