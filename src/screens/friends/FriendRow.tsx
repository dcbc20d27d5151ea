import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { SwipeRow } from '../../components/list/SwipeRow';
import { colors } from '../../components/theme';
import { PersonRow } from '../../components/user/PersonRow';
import { VipShortBadge } from '../../components/user/Tags';
import { isYes } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { Friend } from '../../models/friend';
import { openHomePage } from '../../services/user/openHomePage';
import { endFriendship } from './endFriendship';

export const rowHeight = 68;

/**
 * A row of the friends list. A touch opens the friend's page; a swipe shows the button that ends the
 * friendship.
 */
export const FriendRow = observer(({ friend }: { friend: Friend }) => {
  const { user_id: userID, nickname, vip } = friend;
  return (
    <SwipeRow
      height={rowHeight}
      action={translate('del')}
      actionLabel={`${translate('del')} ${nickname}`}
      onAction={isYes(friend.flag_assistant) ? undefined : () => endFriendship(userID)}
      onPress={() => openHomePage(userID)}
    >
      <PersonRow
        plain
        user={{ id: userID }}
        name={nickname}
        tags={<VipShortBadge vip={vip} />}
        style={styles.row}
      />
    </SwipeRow>
  );
});

const styles = StyleSheet.create({ row: { height: rowHeight, backgroundColor: colors.page } });
