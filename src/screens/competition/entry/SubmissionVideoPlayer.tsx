import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../../components/Backdrop';
import { Picture } from '../../../components/Picture';
import { useIsFront } from '../../../components/screen/useIsFront';
import { Tap } from '../../../components/Tap';
import { colors, row, Style, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { UserNameLine } from '../../../components/user/UserNameLine';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { useForcedPause } from '../../../components/video/useForcedPause';
import { translate } from '../../../i18n/translate';
import type { CompetitionEntry } from '../../../models/competition';
import type { VideoHandle } from '../../../platform/video/types';
import { openHomePage } from '../../../services/user/openHomePage';

const width = Style.Constants.scrolledWidth;
const height = (496 * width) / 375;

/** The player of an entry's video. It starts automatically, and shows the author while it is paused. */
export const SubmissionVideoPlayer = observer(({ data: { file, user } }: { data: CompetitionEntry }) => {
  const [paused, setPaused] = useState(false);
  const [played, setPlayed] = useState(0);
  const isFront = useIsFront();
  const video = useRef<VideoHandle>(null);
  const duration = useRef(0);
  const ended = useRef(false);

  useForcedPause(() => setPaused(true));

  const toggle = () => {
    if (paused && ended.current) video.current?.seek(0);
    ended.current = false;
    setPaused(!paused);
  };
  return (
    <View style={styles.frame}>
      <RemoteVideo
        ref={video}
        uri={file.file_url}
        poster={file.thumbnail_url}
        fit="cover"
        showLoading
        showLoadError
        paused={paused || !isFront}
        style={StyleSheet.absoluteFill}
        onLoad={(seconds) => {
          duration.current = seconds;
        }}
        onProgress={(seconds) => setPlayed(duration.current ? Math.min(seconds / duration.current, 1) : 0)}
        onEnd={() => {
          ended.current = true;
          setPaused(true);
        }}
      />
      {paused && (
        <>
          <Backdrop name="rankList80shadow" height={height} stretch />
          <Tap label={user.nickname} onPress={() => openHomePage(user.id)} style={styles.user}>
            <UserAvatar user={user} size={38 * W} />
            <UserNameLine user={user} hideVip nameStyle={styles.name} />
          </Tap>
        </>
      )}
      <Tap label={translate(paused ? 'playVideo' : 'pauseVideo')} onPress={toggle} style={styles.play}>
        <Picture name={paused ? 'icon_play' : 'icon_pause'} size={30 * W} />
      </Tap>
      <View style={[styles.progress, { width: width * played }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { width, height, backgroundColor: colors.nightField },
  user: { ...row, position: 'absolute', left: 20, right: 80, bottom: 20, columnGap: 10 * W },
  name: { maxWidth: 210 * W },
  play: { position: 'absolute', right: 20, bottom: 21, opacity: 0.8 },
  progress: { position: 'absolute', left: 0, bottom: 0, height: 2, backgroundColor: colors.gold },
});
