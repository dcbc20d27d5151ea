import { StyleSheet, Text, View } from 'react-native';
import { safeObserver } from '../../../components/ErrorBoundary';
import { Picture } from '../../../components/Picture';
import { circle, colors, row, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { Flag } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { PartyDetail } from '../../../models/party';
import { openHomePage } from '../../../services/user/openHomePage';

const size = 68 * W;

/** The host of a party; a mask if the party is anonymous. */
export const Host = safeObserver(({ party: { user, flag_anonymous } }: { party: PartyDetail }) => {
  if (flag_anonymous === Flag.yes)
    return (
      <View style={styles.row}>
        <View style={styles.mask}>
          <Picture name="maskBoy" size={size} />
        </View>
        <Text style={styles.name}>{translate('anonymousUser')}</Text>
      </View>
    );
  const openHome = () => openHomePage(user.id);
  return (
    <View style={styles.row}>
      <UserAvatar user={user} size={size} vip="right" ring onPress={openHome} />
      <Text numberOfLines={1} onPress={openHome} style={styles.name}>
        {user.nickname}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...row, gap: 14 * W },
  mask: { ...circle(size), overflow: 'hidden' },
  name: { flex: 1, fontSize: 18 * W, fontWeight: '600', color: colors.nightWords },
});
