import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '../../components/Tap';
import { atFoot, colors, edge, row, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';

export const myPlaceHeight = 30 + 50 * W;

/** The member's own rank in the competition, always visible at the bottom. */
export const MyPlace = observer(() => {
  const { worldActivityStore, selfStore } = createStores();
  const { bottom } = useSafeAreaInsets();
  const { myRankInfo: mine } = worldActivityStore;
  const self = selfStore.userInfo;
  if (!mine || !self) return null;
  return (
    <Tap
      role="link"
      onPress={() => ui.open('ActivityDetailScreen', { submit_id: mine.submit_id })}
      onLongPress={() => openHomePage(self.id)}
      style={[styles.bar, { height: myPlaceHeight + bottom, paddingBottom: bottom }]}
    >
      <UserAvatar user={self} size={50 * W} />
      <Fact name="myRanking" value={mine.ranking} />
      <View style={styles.room} />
      <Fact name="currentLikeNum" value={mine.like_num} />
    </Tap>
  );
});

const Fact = observer(({ name, value }: { name: TextKey; value: number }) => (
  <Text style={styles.name}>
    {translate(name)} <Text style={styles.value}>{value}</Text>
  </Text>
));

const styles = StyleSheet.create({
  bar: {
    ...row,
    ...atFoot,
    columnGap: 14 * W,
    paddingHorizontal: edge,
    backgroundColor: 'rgba(0,0,0,0.9)',
  },
  room: { flex: 1 },
  name: { fontSize: 14 * W, color: colors.nightWords },
  value: { fontSize: 18 * W, fontWeight: '700', color: colors.gold },
});
