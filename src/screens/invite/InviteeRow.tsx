import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { RegisteredInvitee } from '../../api/invitePrizeApi';
import type { Id } from '../../api/types';
import { CountBadge } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, hairline, lineBelow, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { translate } from '../../i18n/translate';

interface Props {
  dataSource: Pick<RegisteredInvitee, 'userinfo' | 'hasdiamonds' | 'completed'> & Partial<RegisteredInvitee>;
  leftClick: (userId: Id) => void;
  /** Opens the friend's rewards. Without it, the row has no arrow. */
  rightClick?: (inviterId: Id) => void;
}

/** A friend who came by the member's invitation, and what that earned. */
export function InviteeRow({ dataSource, leftClick, rightClick }: Props) {
  const { userinfo, inviter_id, hasdiamonds, completed, recquantity = 0 } = dataSource;
  const open = () => leftClick(userinfo.id);
  return (
    <View style={styles.row}>
      <Tap label={userinfo.nickname} onPress={open} style={styles.person}>
        <UserAvatar user={userinfo} size={48} />
        <Text numberOfLines={1} style={styles.name}>
          {userinfo.nickname}
        </Text>
      </Tap>
      <Tap
        rest={1000}
        disabled={!rightClick}
        onPress={() => inviter_id !== undefined && rightClick?.(inviter_id)}
        style={styles.rest}
      >
        <Column title={translate('DiamondsReceived')}>{hasdiamonds}</Column>
        <View style={styles.split} />
        <Column title={translate('TasksToBeCompeted')}>{completed}</Column>
        {rightClick && (
          <View style={styles.end}>
            <CountBadge count={recquantity} more="..." />
            <Picture name="arrow_right_grey_icon" size={14 * W} />
          </View>
        )}
      </Tap>
    </View>
  );
}

const Column = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.column}>
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.value}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { ...lineBelow, flexDirection: 'row', alignItems: 'stretch' },
  person: { width: 93 * W, alignItems: 'center', gap: 4 * W, padding: 10 * W },
  name: { maxWidth: '100%', fontSize: type.small, color: colors.words },
  rest: { ...row, flex: 1 },
  column: { flex: 1, alignItems: 'center', gap: 8 * W },
  split: { borderLeftWidth: hairline, height: 36 * W, borderLeftColor: colors.line },
  title: { fontSize: type.small, color: colors.softWords },
  value: { fontSize: 17 * W, fontWeight: '600', color: colors.words },
  end: { ...row, width: 62 * W, justifyContent: 'flex-end', gap: 6 * W, paddingRight: 16 * W },
});
