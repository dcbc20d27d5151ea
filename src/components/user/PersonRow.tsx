import { observer } from 'mobx-react-lite';
import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { openHomePage } from '../../services/user/openHomePage';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { colors, row, type, W } from '../theme';
import { UserAvatar } from './UserAvatar';
import type { SomeUser } from './useUser';

interface Props extends Pick<ComponentProps<typeof UserAvatar>, 'role' | 'vip'> {
  user: Omit<SomeUser, 'id'> & { id?: string | number | null };
  /** The size of the picture. */
  size?: number;
  /** Shown instead of the member's own picture. */
  picture?: ReactNode;
  /** Shown instead of the member's own name. */
  name?: string;
  /** Shown beside the name. */
  tags?: ReactNode;
  /** Shown below the name. */
  children?: ReactNode;
  before?: ReactNode;
  end?: ReactNode;
  onPress?: () => void;
  /** Milliseconds after a press in which further presses are ignored. */
  rest?: number;
  /** In lists where several members can be selected: whether this one is. A mark before the row shows it. */
  selected?: boolean;
  /** Why this member can't be chosen. */
  reason?: string;
  /** A touch on the picture doesn't open the member's page: the whole row is one control. */
  plain?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A member in a list: the picture, the name, and further details or buttons. */
export const PersonRow = observer((props: Props) => {
  const { user, name = user.nickname, tags, children, before, end, style, onPress, rest, selected } = props;
  const { size = 48 * W, role, vip, plain, picture, reason } = props;
  return (
    <Tap
      {...(selected !== undefined
        ? { role: 'checkbox', 'aria-checked': selected }
        : onPress && !plain && { role: 'link' })}
      label={[name, reason].filter(Boolean).join(', ')}
      rest={rest}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.row, style]}
    >
      {selected !== undefined && (
        <Picture name={selected ? '_choosely' : reason ? '_error' : '_noChoose'} size={18} />
      )}
      {before}
      {picture ?? (
        <UserAvatar
          user={{ ...user, id: String(user.id ?? '') }}
          size={size}
          role={role}
          vip={vip}
          onPress={plain ? undefined : () => openHomePage(user.id)}
        />
      )}
      <View style={[styles.words, vip === 'right' && styles.besideBadge]}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, !!children && styles.strong]}>
            {name}
          </Text>
          {tags}
        </View>
        {children}
        {reason && (
          <Text numberOfLines={2} style={styles.reason}>
            {reason}
          </Text>
        )}
      </View>
      {end}
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { ...row, gap: 12 * W, paddingVertical: 12 * W, paddingHorizontal: 16 * W },
  words: { flex: 1, gap: 5 * W },
  besideBadge: { marginLeft: 6 * W },
  line: { ...row, gap: 6 * W },
  name: { flexShrink: 1, fontSize: 16 * W, color: colors.words },
  reason: { fontSize: type.fine, lineHeight: 15 * W, color: colors.danger },
  strong: { fontWeight: '600' },
});
