import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import type { RankListRow } from '../../api/userApi';
import { Backdrop } from '../../components/Backdrop';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, Style, type, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { NewUserTag } from '../../components/user/Tags';
import { isYes } from '../../core/enums';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';
import { rankThumb } from '../../stores/competition/RankListStore';

const { scrolledWidth } = Style.Constants;
const gap = 5;
const cardWidth = scrolledWidth - gap;
const tileWidth = (scrolledWidth - 3 * gap) / 2;

export const sizes = {
  gap,
  card: { width: cardWidth, height: (488 * cardWidth) / 366 },
  tile: { width: tileWidth, height: (tileWidth * 4) / 3 },
};

/** A member of a ranking, shown by the picture. The first place has a card of its own size. */
export function RankTile({ row, place }: { row: RankListRow; place: number }) {
  const isFirst = place === 1;
  const size = isFirst ? sizes.card : sizes.tile;
  return (
    <Tap
      label={`${place}. ${row.nickname}`}
      onPress={() => openHomePage(row.user_id)}
      style={[styles.tile, size, isFirst && styles.first]}
    >
      <MemberPicture uri={row.avatar} thumb={rankThumb(row, place)} style={StyleSheet.absoluteFill} />
      <Backdrop name="rankMask" width={size.width} height={size.height + 1} stretch />
      <LinearGradient
        colors={['#FFD74C', '#D48500']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={[styles.badge, isFirst && styles.firstBadge]}
      >
        <Text style={[styles.place, isFirst && styles.firstPlace]}>
          {isFirst ? translate('rankTopTitle') : `#${place}`}
        </Text>
      </LinearGradient>
      <View style={[styles.words, isFirst && styles.firstWords]}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, isFirst && styles.firstName]}>
            {row.nickname}
          </Text>
          {isYes(row.is_new) && <NewUserTag />}
        </View>
        <View style={styles.line}>
          <Picture name="new_gift_icon" size={isFirst ? 14 * W : 10 * W} />
          <Text style={[styles.amount, isFirst && styles.firstAmount]}>{row.amount}</Text>
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tile: { borderRadius: 4, overflow: 'hidden', backgroundColor: colors.nightField },
  first: { alignSelf: 'center' },
  badge: {
    position: 'absolute',
    left: 0,
    top: 12 * W,
    paddingVertical: 2 * W,
    paddingHorizontal: 8 * W,
    borderTopRightRadius: 4,
    borderBottomRightRadius: 4,
  },
  firstBadge: { top: 50 * W, paddingVertical: 4 * W, paddingHorizontal: 12 * W },
  place: { fontSize: type.fine, fontWeight: '600', color: colors.words },
  firstPlace: { fontSize: 17 * W },
  words: { position: 'absolute', left: 10 * W, right: 10 * W, bottom: 10 * W, rowGap: 5 * W },
  firstWords: { left: 20 * W, right: 20 * W, bottom: 22 * W, rowGap: 8 * W },
  line: { ...row, columnGap: 6 * W },
  name: { flexShrink: 1, maxWidth: 110 * W, fontSize: 15 * W, fontWeight: '600', color: colors.nightWords },
  firstName: { maxWidth: 250 * W, fontSize: 26 * W },
  amount: { fontSize: type.fine, color: colors.nightWords },
  firstAmount: { fontSize: 16 * W },
});
