import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SwipeRow } from '../../components/list/SwipeRow';
import { colors, W } from '../../components/theme';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { isYes } from '../../core/enums';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Friend } from '../../models/friend';
import { chatService } from '../../services/chat/chatService';
import { openHomePage } from '../../services/user/openHomePage';
import { tellFriendRefusal } from './refusals';

export const rowHeight = 68;

let isDeleting = false;

async function deleteFriend({ user_id }: Friend): Promise<void> {
  const { type } = await ui.ask({
    type: 2,
    title: translate('sureToDeleteFriend'),
    content: translate('pleaseMakeAConsideration'),
    btnString: translate('deleteFriend'),
    cancelString: translate('cancel'),
  });
  if (type !== 'confirm' || isDeleting) return;
  isDeleting = true;
  try {
    await chatService.deleteFriend(user_id);
    ui.toast(translate('deletedSuccessfully'), 'success');
  } catch (failure) {
    tellFriendRefusal(failure, 'youCanNotDelete');
  } finally {
    isDeleting = false;
  }
}

/** A friend: a touch leads to the home page, a swipe to the end of the friendship. */
export const FriendRow = memo(({ friend }: { friend: Friend }) => {
  const { user_id: userID, nickname, vip } = friend;
  return (
    <SwipeRow
      height={rowHeight}
      action={translate('del')}
      actionLabel={`${translate('del')} ${nickname}`}
      onAction={isYes(friend.flag_assistant) ? undefined : () => deleteFriend(friend)}
      onPress={() => openHomePage(userID)}
    >
      <View style={styles.row}>
        <UserAvatar user={{ id: userID }} size={48} />
        <Text numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
        {Number(vip) > 0 && <VipShortBadge vip={Number(vip)} />}
      </View>
    </SwipeRow>
  );
});

const styles = StyleSheet.create({
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16 * W,
    backgroundColor: colors.white,
  },
  name: { flexShrink: 1, marginHorizontal: 12 * W, fontSize: 16 * W, color: colors.ink },
});
