import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../../components/RemotePicture';
import { colors, type, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { likesNeeded } from '../gender';

/** Whom the member has picked so far, and how many that makes. */
export const LikedCountHeader = observer(() => {
  const { list, likedCardMarginLeft: gap } = createStores().likedGirlsStore;
  return (
    <View>
      <Text role="heading" style={styles.title}>
        {translate('select10GirlsYouWantToKnow')}
      </Text>
      <View style={styles.row}>
        {list.map(({ user_id, avatar }, index) => (
          <RemotePicture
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
  row: {
    height: 48 * W,
    marginTop: 16 * W,
    marginHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  avatar: {
    width: 48 * W,
    height: 48 * W,
    borderRadius: 24 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  badge: {
    width: 36 * W,
    height: 36 * W,
    borderRadius: 18 * W,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gold,
  },
  count: { fontSize: type.tiny, fontWeight: '700', color: colors.onGold },
});
