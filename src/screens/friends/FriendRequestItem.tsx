import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../components/RemotePicture';
import { Spinner } from '../../components/Spinner';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, lineAbove, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { UserNameLine } from '../../components/user/UserNameLine';
import { config } from '../../core/config';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';
import { type FriendRequest, FriendRequestStatus } from '../../stores/home/FriendRequestStore';

const answers: Record<number, TextKey | undefined> = {
  [FriendRequestStatus.Approved]: 'accepted',
  [FriendRequestStatus.Rejected]: 'refused',
  [FriendRequestStatus.Expired]: 'expired',
};

/** A friend request, with its gift and message. */
export const FriendRequestItem = observer(({ item }: { item: FriendRequest }) => {
  const { user, gift, apply_content } = item;
  const { user_id: userID } = user;
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <UserAvatar user={{ ...user, id: userID }} size={46 * W} onPress={() => openHomePage(userID)} />
        <View style={styles.who}>
          <UserNameLine
            user={user}
            isNew={isYes(user.is_new)}
            quietVip
            nameStyle={styles.name}
            lineStyle={styles.facts}
            lineTextStyle={styles.factsText}
          />
        </View>
        <RemotePicture uri={gift.image} thumb={config.imgSize.giftThumbSize_130_130} style={styles.gift} />
        <Text style={styles.count}>{`x ${gift.number}`}</Text>
      </View>
      <View style={styles.pointer} />
      <View style={styles.bubble}>
        <Text style={styles.message}>{apply_content || translate('defaultApplyContent')}</Text>
      </View>
      <Answer request={item} />
    </View>
  );
});

const Answer = observer(({ request }: { request: FriendRequest }) => {
  const status = Number(request.status);
  const answer = (accept: boolean) => createStores().friendRequestStore.handleRequest(request, accept);
  if (request.isLoading)
    return (
      <View style={styles.answer}>
        <Spinner size={20 * W} />
      </View>
    );
  if (status !== FriendRequestStatus.InProgress) {
    const text = answers[status];
    return (
      <View style={styles.answer}>{text && <Text style={styles.answered}>{translate(text)}</Text>}</View>
    );
  }
  return (
    <View style={styles.answer}>
      <Tap style={styles.half} onPress={() => answer(false)}>
        <Text style={styles.refuse}>{translate('refuse')}</Text>
      </Tap>
      <View style={styles.divider} />
      <Tap style={styles.half} onPress={() => answer(true)}>
        <Text style={styles.accept}>{translate('accept')}</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16 * W,
    marginBottom: 14 * W,
    paddingTop: 16 * W,
    borderRadius: 8 * W,
    backgroundColor: colors.page,
    boxShadow: '0 2px 12px rgba(0,0,0,0.09)',
  },
  top: { ...row, paddingHorizontal: 16 * W },
  who: { flex: 1, marginHorizontal: 12 * W },
  name: { maxWidth: 120 * W, flexShrink: 1, fontSize: 16 * W, fontWeight: '600', color: colors.words },
  facts: { marginTop: 4 * W },
  factsText: { fontSize: type.fine, color: colors.softWords },
  gift: { width: 40 * W, height: 40 * W },
  count: { marginLeft: 4 * W, fontSize: 14 * W, color: colors.words },

  pointer: {
    width: 10 * W,
    height: 10 * W,
    marginTop: 10 * W,
    marginLeft: 34 * W,
    marginBottom: -5 * W,
    transform: [{ rotate: '45deg' }],
    backgroundColor: colors.card,
  },
  bubble: {
    marginHorizontal: 16 * W,
    marginBottom: 14 * W,
    padding: 12 * W,
    borderRadius: 6 * W,
    backgroundColor: colors.card,
  },
  message: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.words },

  answer: { ...row, ...lineAbove, height: 52 * W, justifyContent: 'center' },
  half: { ...centred, flex: 1, height: '100%' },
  divider: { borderLeftWidth: hairline, height: 24 * W, borderLeftColor: colors.line },
  refuse: { fontSize: 16 * W, color: colors.softWords },
  accept: { fontSize: 16 * W, fontWeight: '600', color: colors.goldInk },
  answered: { fontSize: 15 * W, color: colors.softWords },
});
