import { StyleSheet, View } from 'react-native';
import { userApi } from '../../../api/userApi';
import { Picture } from '../../../components/Picture';
import { colors, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { MemberPicture } from '../../../components/user/MemberPicture';

const inRow = 5;

/** All women that the member has picked, laid out like a hand of cards. `sent` draws a gift on each. */
export function LikedGrid({ sent = false }: { sent?: boolean }) {
  // If the women can't be loaded, the page is shown without them.
  const [liked] = useLoaded(userApi.getLikedList);
  return (
    <View style={styles.grid}>
      {liked?.list.map(({ avatar }, index) => (
        <View
          key={avatar}
          style={[styles.card, { left: -3 * (index % inRow), zIndex: index < inRow ? 1 : 0 }]}
        >
          <MemberPicture uri={avatar} style={styles.avatar} />
          {sent && <Picture name="register_gift" size={30 * W} style={styles.gift} />}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // The grid is wider than the text above it: it may use the page's margins.
  grid: {
    width: 360 * W,
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16 * W,
    marginTop: 32 * W,
  },
  card: {
    width: 72 * W,
    height: 100 * W,
    borderRadius: 3 * W,
    backgroundColor: colors.nightField,
    boxShadow: '0 4px 10px rgba(0,0,0,0.5)',
  },
  avatar: { flex: 1, borderRadius: 3 * W },
  gift: { position: 'absolute', bottom: -5, left: -7 },
});
