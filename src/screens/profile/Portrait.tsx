import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { config } from '../../core/config';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { UserInfo } from '../../models/user';
import { viewerPage } from './access';

/** The member's picture at the top of a page, with the verification video. */
export const Portrait = observer(({ user }: { user: Partial<UserInfo> }) => {
  const { id, avatar, certify_video: film } = user;
  if (!id || !avatar) return null;

  const openPicture = () => {
    const params = {
      imageArr: [{ url: avatar }],
      index: 0,
      thumbSize: config.imgSize.userAvatarSize_138_138,
    };
    ui.openAbove(viewerPage('AlbumPreview'), params);
  };
  return (
    <View>
      <UserAvatar user={{ id }} size={68 * W} ring onPress={openPicture} />
      {film && (
        <Tap
          label={translate('dualVideoVerification')}
          onPress={() =>
            ui.open(viewerPage('VideoPreviewProgress'), {
              videoUrl: film.video,
              firstFrameImg: film.thumb,
              firstFrameImgSize: '',
            })
          }
          style={styles.play}
        >
          <Picture name="newHomePagePlayIcon" size={20} />
        </Tap>
      )}
    </View>
  );
});

const styles = StyleSheet.create({ play: { position: 'absolute', right: 0, bottom: 0 } });
