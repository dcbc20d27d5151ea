import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { RecommendedUser } from '../../../api/userApi';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { colors, row, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { UserNameLine } from '../../../components/user/UserNameLine';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { config } from '../../../core/config';
import { translate } from '../../../i18n/translate';
import { OnlineStateTag } from '../../home/OnlineStateTag';

export const card = { width: 300 * W, height: 359 * W };
const photoSize = 26 * W;
/** The most photos that a card shows: more would leave no room for the name. */
const mostPhotos = 3;

interface Props {
  girl: RecommendedUser;
  /** True for the front card while the page is visible. */
  active: boolean;
  /** The opacity of the stamp that shows a like. `unlike` is that of the other stamp. */
  like?: Animated.AnimatedInterpolation<number>;
  unlike?: Animated.AnimatedInterpolation<number>;
  onPhotos: () => void;
}

/** The card of a recommended member: her video or picture, and her details. */
export function RecommendCard({ girl, active, like, unlike, onPhotos }: Props) {
  const film = girl.certify_video?.video;
  const [paused, setPaused] = useState(!active);
  const [ready, setReady] = useState(false);
  useEffect(() => {
    setPaused(!active);
    setReady(false);
  }, [active]);

  const portrait = (
    <MemberPicture
      uri={girl.avatar}
      thumb={config.imgSize.userAvatarSize_414_414}
      alt={girl.nickname}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <View style={styles.card}>
      <View style={styles.media}>
        {film && active && (
          <RemoteVideo
            uri={film}
            poster={girl.avatar}
            fit="cover"
            paused={paused}
            onReady={() => setReady(true)}
            onEnd={() => setPaused(true)}
            style={StyleSheet.absoluteFill}
          />
        )}
        {(!film || paused || !ready) && portrait}
        {film && active && (
          <Tap
            label={translate(paused ? 'playVideo' : 'pauseVideo')}
            onPress={() => setPaused(!paused)}
            style={[styles.control, !paused && styles.quiet]}
          >
            <Picture name={paused ? 'card_video_play' : 'card_video_pause'} size={60} />
          </Tap>
        )}
        <Animated.View style={[styles.stamp, { opacity: like ?? 0 }]}>
          <Picture name="choose_girl_card_like" width={1.2 * 42 * W} />
        </Animated.View>
        <Animated.View style={[styles.stamp, { opacity: unlike ?? 0 }]}>
          <Picture name="choose_girl_card_unlike" width={1.2 * 34 * W} />
        </Animated.View>
        <View style={styles.online}>
          <OnlineStateTag card={girl} />
        </View>
      </View>
      <View style={styles.strip}>
        <View style={styles.who}>
          <UserNameLine
            user={girl}
            quietVip
            nameStyle={styles.name}
            lineStyle={styles.line}
            lineTextStyle={styles.facts}
          />
        </View>
        {girl.photos.length > 0 && (
          <Tap
            label={`${translate('myPhotoAlbum')} ${girl.nickname}`}
            onPress={onPhotos}
            style={styles.photos}
          >
            {girl.photos.slice(0, mostPhotos).map(({ url }) => (
              <RemotePicture
                key={url}
                uri={url}
                thumb={config.imgSize.userAvatarSize_100_100}
                style={styles.photo}
              />
            ))}
            <Picture name="photo_round" size={12 * W} />
          </Tap>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, borderRadius: 10, overflow: 'hidden', backgroundColor: colors.page },
  media: { width: card.width, height: card.width, backgroundColor: colors.nightField },
  control: { position: 'absolute', top: card.width / 2 - 30, left: card.width / 2 - 30 },
  // The button is almost transparent while the film plays, so that it doesn't hide the face.
  quiet: { opacity: 0.35 },
  stamp: { position: 'absolute', top: 15 * W, left: 10 * W, pointerEvents: 'none' },
  online: { position: 'absolute', top: 10, right: 10, pointerEvents: 'none' },
  strip: { ...row, height: 59 * W, gap: 8 * W, paddingHorizontal: 12 * W },
  who: { flex: 1, minWidth: 0 },
  name: { fontSize: 16 * W, fontWeight: '700', color: colors.words },
  line: { marginTop: 3 * W },
  facts: { color: colors.softWords },
  photos: { ...row, gap: 4 * W },
  photo: { width: photoSize, height: photoSize, borderRadius: 3 },
});
