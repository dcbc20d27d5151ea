import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SwipeRow } from '../../components/list/SwipeRow';
import { colors, row, W } from '../../components/theme';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { isYes } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { Friend } from '../../models/friend';
import { openHomePage } from '../../services/user/openHomePage';
import { endFriendship } from './endFriendship';

export const rowHeight = 68;

/** A friend: a touch leads to the home page, a swipe to the end of the friendship. */
export const FriendRow = memo(({ friend }: { friend: Friend }) => {
  const { user_id: userID, nickname, vip } = friend;
  return (
    <SwipeRow
      height={rowHeight}
      action={translate('del')}
      actionLabel={`${translate('del')} ${nickname}`}
      onAction={isYes(friend.flag_assistant) ? undefined : () => endFriendship(userID)}
      onPress={() => openHomePage(userID)}
    >
      <View style={styles.row}>
        <UserAvatar user={{ id: userID }} size={48} />
        <Text numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
        <VipShortBadge vip={Number(vip)} />
      </View>
    </SwipeRow>
  );
});

const styles = StyleSheet.create({
  row: { ...row, height: rowHeight, paddingHorizontal: 16 * W, backgroundColor: colors.page },
  name: { flexShrink: 1, marginHorizontal: 12 * W, fontSize: 16 * W, color: colors.words },
});
