import { StyleSheet, Text } from 'react-native';
import { safeObserver } from '../../components/ErrorBoundary';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { translate } from '../../i18n/translate';
import type { UserBase } from '../../models/user';
import { openHomePage } from '../../services/user/openHomePage';

type Person = Partial<Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>>;

/** The right part of a row: the person who invited the member, or "none". */
export const Inviter = safeObserver(({ user }: { user?: Person }) => {
  const { id } = user ?? {};
  if (!id) return <Text style={styles.name}>{translate('none')}</Text>;
  return (
    <Tap onPress={() => openHomePage(id)} style={styles.person}>
      <UserAvatar user={{ ...user, id }} size={36 * W} vip="right" />
      <Text numberOfLines={1} style={styles.name}>
        {user?.nickname}
      </Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  person: { ...row, gap: 10 * W },
  name: { maxWidth: 120 * W, fontSize: type.body, color: colors.softWords },
});
