import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, Style, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { whenKnown } from '../../components/whenKnown';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { isolated } from '../../i18n/isolated';
import { translate } from '../../i18n/translate';
import type { CompetitionRankingRow } from '../../models/competition';
import { openHomePage } from '../../services/user/openHomePage';
import { LikeButton } from './likes/LikeButton';
import { PlayButton } from './PlayButton';

const unit = (Style.Constants.windowWidth - 72) / 303;

const places = [
  { index: 1, crown: 'icon_new_no2', nobody: 'avatar_no2', size: 68 * unit },
  { index: 0, crown: 'icon_new_no1', nobody: 'avatar_no1', size: 88 * unit },
  { index: 2, crown: 'icon_new_no3', nobody: 'avatar_no2', size: 68 * unit },
] as const;

/** The three best entries: the first in the middle, the second at the left, the third at the right. */
export const Podium = observer(() => {
  const { showList, ranking, competitionInfo } = createStores().worldActivityStore;
  const isKnown = ranking.head !== undefined || !competitionInfo;
  return (
    <View style={styles.podium}>
      {places.map((place) => {
        const row = showList[place.index];
        return (
          <Place
            // When members change places, their views do so, too: each button stays that of one member.
            key={row ? `entry ${row.submit_id}` : place.index}
            {...place}
            row={row}
            vacant={isKnown ? translate('noPeopleText') : undefined}
          />
        );
      })}
    </View>
  );
});

type PlaceProps = (typeof places)[number] & {
  row?: CompetitionRankingRow;
  /** The text while nobody has this place on the podium. */
  vacant?: string;
};

const Place = ({ row, vacant, index, crown, nobody, size }: PlaceProps) => {
  const shape = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={styles.place}>
      <Picture name={crown} style={styles.crown} />
      <View style={shape}>
        {row?.user ? (
          <Tap label={row.user.nickname} onPress={() => openHomePage(row.user!.id)}>
            <MemberPicture
              uri={row.user.avatar}
              thumb={config.imgSize.userAvatarSize_138_138}
              style={[styles.avatar, shape]}
            />
          </Tap>
        ) : (
          <Picture name={nobody} size={size} />
        )}
        {row && (
          <View style={styles.play}>
            <PlayButton entry={row} size={(index ? 24 : 30) * W} />
          </View>
        )}
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {row ? `${row.ranking}. ${isolated(row.user?.nickname ?? '')}` : whenKnown(vacant)}
      </Text>
      {row ? <LikeButton entry={row} /> : <Text style={styles.none}>-</Text>}
    </View>
  );
};

const styles = StyleSheet.create({
  podium: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingHorizontal: 16 * W,
    paddingTop: 8 * W,
    paddingBottom: 20 * W,
  },
  place: { flex: 1, alignItems: 'center' },
  crown: { marginBottom: -8 * W, zIndex: 1 },
  avatar: { borderWidth: 1.5, borderColor: colors.gold },
  play: { position: 'absolute', right: -4 * W, bottom: -4 * W },
  name: {
    marginTop: 10 * W,
    marginBottom: 6 * W,
    maxWidth: 104 * W,
    fontSize: 13 * W,
    lineHeight: 18 * W, // Chinese names would be higher, and push the ranking down when they come
    color: colors.nightWords,
  },
  none: { height: 24 * W, fontSize: 14 * W, color: colors.nightWords },
});
