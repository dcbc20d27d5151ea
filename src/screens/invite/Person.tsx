import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, lineBelow, row, type, W } from '../../components/theme';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import type { UserBase } from '../../models/user';
import { openHomePage } from '../../services/user/openHomePage';

interface Props {
  user: Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>;
  /** After the name. */
  note?: string;
  /** The grade stands after the name, not on the picture. */
  gradeBeside?: boolean;
  onPress?: () => void;
  /** The end of the row. */
  children: ReactNode;
}

/** A member whom somebody introduced. The picture leads to the member's page, the row elsewhere. */
export const Person = ({ user, note, gradeBeside = false, onPress, children }: Props) => {
  return (
    <Tap role="link" disabled={!onPress} onPress={onPress} style={styles.row}>
      <UserAvatar
        user={user}
        size={48}
        vip={gradeBeside ? undefined : 'right'}
        onPress={() => openHomePage(user.id)}
      />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {user.nickname}
        </Text>
        {gradeBeside && <VipShortBadge vip={user.vip} />}
        {note && <Text style={styles.note}>{note}</Text>}
      </View>
      {children}
    </Tap>
  );
};

export const styles = StyleSheet.create({
  row: { ...row, ...lineBelow, gap: 12 * W, paddingHorizontal: 16 * W, paddingVertical: 12 * W },
  words: { ...row, flex: 1, gap: 8 * W },
  name: { flexShrink: 1, fontSize: type.body, color: colors.words },
  note: { fontSize: type.small, color: colors.softWords },
});
