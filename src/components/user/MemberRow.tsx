import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { colors, row, type, W } from '../theme';
import { VipShortBadge } from './Tags';
import { UserAvatar } from './UserAvatar';

interface ChoiceProps {
  name: string;
  picture: ReactNode;
  /** Beside the name. */
  note?: ReactNode;
  /** With a mark, several can be chosen. */
  selected?: boolean;
  /** Why the last invitation failed. */
  reason?: string;
  /** Without it there can be no other try. */
  onPress?: () => void;
  rest?: number;
}

export const rowHeight = 68;

/** A member or a club in a list from which something is chosen. */
export const ChoiceRow = ({ name, picture, note, selected, reason, ...press }: ChoiceProps) => (
  <Tap
    {...(selected !== undefined && { role: 'checkbox' as const, 'aria-checked': selected })}
    label={[name, reason].filter(Boolean).join(', ')}
    disabled={!press.onPress}
    {...press}
    style={styles.row}
  >
    {selected !== undefined && (
      <Picture name={selected ? '_choosely' : reason ? '_error' : '_noChoose'} size={18} />
    )}
    <View style={[styles.picture, selected && styles.chosen]}>{picture}</View>
    <View style={styles.words}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {note}
      </View>
      {reason && (
        <Text numberOfLines={2} style={styles.reason}>
          {reason}
        </Text>
      )}
    </View>
  </Tap>
);

interface Props
  extends Omit<ChoiceProps, 'name' | 'picture' | 'note'>,
    Pick<ComponentProps<typeof UserAvatar>, 'role'> {
  /** Without a picture, it is what the app knows of that member. */
  user: { id: string | number; nickname: string; vip?: number | string; avatar?: string };
}

export const MemberRow = ({ user, role, ...choice }: Props) => {
  const vip = Number(user.vip ?? 0);
  return (
    <ChoiceRow
      name={user.nickname}
      picture={<UserAvatar user={{ ...user, id: String(user.id), vip }} size={48} role={role} />}
      note={<VipShortBadge vip={vip} />}
      {...choice}
    />
  );
};

const styles = StyleSheet.create({
  row: { ...row, height: rowHeight, gap: 12 * W, paddingLeft: 16 * W, paddingRight: 36 * W },
  picture: { padding: 1, borderRadius: 26, borderWidth: 1, borderColor: 'transparent' },
  chosen: { borderColor: colors.gold },
  words: { flex: 1, gap: 3 },
  line: { ...row, gap: 6 * W },
  name: { flexShrink: 1, fontSize: 16 * W, color: colors.words },
  reason: { fontSize: type.fine, lineHeight: 15 * W, color: colors.danger },
});
