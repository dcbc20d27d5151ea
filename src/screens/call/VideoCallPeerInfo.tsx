import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { colors, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { useUser } from '../../components/user/useUser';
import { Flag } from '../../core/enums';
import { translate } from '../../i18n/translate';

/** The other member's avatar and name, while the call is ringing. */
export const VideoCallPeerInfo = observer(({ userId, isRequest }: { userId: string; isRequest: Flag }) => {
  const user = useUser({ id: userId });
  return (
    <View style={styles.row}>
      <UserAvatar user={{ id: userId }} size={68 * W} ring />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {user?.nickname}
        </Text>
        <Text numberOfLines={2} style={styles.text}>
          {translate(isRequest === Flag.yes ? 'waitingForResponse' : 'invitesYouToVideoCall')}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...row, gap: 14 * W, paddingHorizontal: 20 * W },
  words: { flex: 1, gap: 6 * W },
  name: { fontSize: 22 * W, fontWeight: '700', color: colors.nightWords },
  text: { fontSize: type.body, color: colors.nightWords },
});
