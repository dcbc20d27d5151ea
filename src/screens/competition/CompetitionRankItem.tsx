import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, hairline, row, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { ui } from '../../core/ui';
import type { CompetitionRankingRow } from '../../models/competition';
import { openHomePage } from '../../services/user/openHomePage';
import { LikeButton } from './likes/LikeButton';
import { PlayButton } from './PlayButton';

export const Ranking = ({ place }: { place: number }) => <Text style={styles.ranking}>{place}</Text>;

/** A row of the competition's ranking, below the podium. */
export const CompetitionRankItem = ({ item }: { item: CompetitionRankingRow }) => (
  <Tap
    role="link"
    style={styles.row}
    onPress={() => ui.open('ActivityDetailScreen', { submit_id: item.submit_id })}
  >
    <Ranking place={item.ranking} />
    {item.user && (
      <View>
        <UserAvatar user={item.user} size={50 * W} onPress={() => openHomePage(item.user!.id)} />
        <View style={styles.play}>
          <PlayButton entry={item} size={20 * W} />
        </View>
      </View>
    )}
    <Text numberOfLines={1} style={styles.name}>
      {item.user?.nickname}
    </Text>
    <LikeButton entry={item} />
  </Tap>
);

const styles = StyleSheet.create({
  row: {
    ...row,
    height: 80 * W,
    paddingRight: 20 * W,
    borderBottomWidth: hairline,
    borderBottomColor: colors.nightLine,
  },
  ranking: {
    width: 50 * W,
    fontSize: 16 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.nightWords,
  },
  play: { position: 'absolute', right: -4 * W, bottom: -2 * W },
  name: { flex: 1, marginHorizontal: 14 * W, fontSize: 15 * W, color: colors.nightWords },
});
