import { observer } from 'mobx-react-lite';
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { centred, Style, W } from '../../../components/theme';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { config } from '../../../core/config';
import { translate } from '../../../i18n/translate';
import type { WallFile } from '../../../models/worldWall';
import { FocusedPostContext } from '../FocusedPost';

interface Props {
  file: WallFile;
  /** The post's place in its list. */
  index: number;
  videoClickCallback: (index: number) => void;
}

const width = 0.608 * Style.Constants.windowWidth;

/** The video of a post. It plays muted while the post has the focus, and shows its poster while it loads. */
export const WorldWallAutoplayVideoComponent = observer(({ file, index, videoClickCallback }: Props) => {
  const focus = useContext(FocusedPostContext);
  const isFocus = focus?.isFocus(index) ?? false;
  const size = { width, height: (width * (file.height || 3)) / (file.width || 4) };
  return (
    <Tap
      rest={1000}
      label={translate('playVideo')}
      onPress={() => videoClickCallback(0)}
      style={[styles.box, size]}
    >
      {focus?.shouldCacheVideo(index) ? <Film file={file} isFocus={isFocus} /> : <Cover file={file} />}
    </Tap>
  );
});

const Film = ({ file, isFocus }: { file: WallFile; isFocus: boolean }) => {
  const [loaded, setLoaded] = useState(false);
  const [started, setStarted] = useState(false);
  return (
    <>
      <RemoteVideo
        uri={file.file_url}
        poster={file.thumb_file_url}
        repeat
        muted
        volume={0}
        paused={!isFocus || !loaded}
        style={StyleSheet.absoluteFill}
        onReady={() => setLoaded(true)}
        onProgress={(time) => {
          if (time > 0.1 && !started) setStarted(true);
        }}
      />
      {!(isFocus && loaded && started) && <Cover file={file} />}
    </>
  );
};

const Cover = ({ file }: { file: WallFile }) => (
  <View style={[StyleSheet.absoluteFill, styles.cover]} pointerEvents="none">
    <RemotePicture
      uri={file.thumb_file_url}
      thumb={config.imgSize.worldWallImgScaleSize}
      style={StyleSheet.absoluteFill}
    />
    <Picture name="icon_video_play" size={43 * W} />
  </View>
);

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.08)' },
  cover: { ...centred },
});
