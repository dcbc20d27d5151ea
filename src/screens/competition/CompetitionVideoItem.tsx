import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { PageWide } from '../../components/PageWide';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { config } from '../../core/config';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CompetitionEntry } from '../../models/competition';
import { openHomePage } from '../../services/user/openHomePage';
import { fromNow } from '../../utils/time/dateLocale';
import { LikeButton } from './likes/LikeButton';

/** An entry of the competition: author, video, and rank. */
export const CompetitionVideoItem = observer(({ item }: { item: CompetitionEntry }) => {
  const { user, file, ranking } = item;
  return (
    <View style={styles.tile}>
      <View style={styles.top}>
        <View style={styles.face}>
          <UserAvatar user={user} size={36 * W} vip="right" onPress={() => openHomePage(user.id)} />
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {user.nickname}
        </Text>
        {!!ranking && (
          <View style={styles.badge}>
            <PageWide>
              <View style={styles.badgeEdge} />
            </PageWide>
            <Text style={styles.badgeText}>
              {`${translate('rankNumFront').trim()} ${ranking} ${translate('rankNumBack')}`.trim()}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.below}>
        <Tap
          label={`${translate('competitionVideo')} ${user.nickname}`}
          onPress={() => ui.open('ActivityDetailScreen', { submit_id: item.submit_id })}
          style={styles.film}
        >
          <RemotePicture
            uri={file.thumbnail_url}
            thumb={config.imgSize.userAvatarSize_414_414}
            style={StyleSheet.absoluteFill}
          />
          <Picture name="icon_play" size={43 * W} />
        </Tap>
        <View style={styles.facts}>
          <Text style={styles.age}>{fromNow(item.created_at * 1000)}</Text>
          <LikeButton entry={item} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  tile: {
    paddingVertical: 16 * W,
    borderBottomWidth: hairline,
    borderBottomColor: colors.nightLine,
  },
  top: { ...row },
  face: { width: 66 * W, alignItems: 'center' },
  name: { flex: 1, fontSize: 15 * W, fontWeight: '600', color: colors.nightWords },
  badge: {
    marginLeft: 10 * W,
    paddingVertical: 4 * W + 1,
    paddingLeft: 10 * W + 1,
    paddingRight: 10 * W,
  },
  badgeEdge: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderRightWidth: 0,
    borderColor: colors.gold,
    borderTopLeftRadius: 12 * W,
    borderBottomLeftRadius: 12 * W,
  },
  badgeText: { fontSize: type.tiny, color: colors.gold },
  below: { marginLeft: 66 * W, marginTop: 8 * W, marginRight: 20 * W },
  film: {
    ...centred,
    width: 130 * W,
    height: 130 * W,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: colors.nightField,
  },
  facts: { ...row, justifyContent: 'space-between', marginTop: 10 * W },
  age: { fontSize: type.fine, color: colors.nightSoftWords },
});
