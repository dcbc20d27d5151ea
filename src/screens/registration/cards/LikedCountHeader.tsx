import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { centred, circle, colors, row, type, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { likesNeeded } from '../gender';

/** The women that the member has picked so far, and their number. */
export const LikedCountHeader = observer(() => {
  const { list, likedCardMarginLeft: gap } = createStores().likedGirlsStore;
  return (
    <View>
      <Text role="heading" style={styles.title}>
        {translate('select10GirlsYouWantToKnow')}
      </Text>
      <View style={styles.row}>
        {list.map(({ user_id, avatar }, index) => (
          <MemberPicture
            key={user_id}
            uri={avatar}
            style={[styles.avatar, index > 0 && { marginLeft: gap }]}
          />
        ))}
        <View style={[styles.badge, list.length > 0 && { marginLeft: gap }]}>
          <Text style={styles.count}>
            {list.length}/{likesNeeded}
          </Text>
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  title: { fontSize: 19 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  row: { ...row, height: 48 * W, marginTop: 16 * W, marginHorizontal: 20, justifyContent: 'center' },
  avatar: { ...circle(48 * W), borderWidth: 1, borderColor: colors.gold },
  badge: { ...circle(36 * W), ...centred, backgroundColor: colors.gold },
  count: { fontSize: type.tiny, fontWeight: '700', color: colors.onGold },
});
