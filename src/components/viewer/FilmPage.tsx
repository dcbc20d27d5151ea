import { StyleSheet } from 'react-native';
import { RemoteVideo } from '../video/RemoteVideo';
import type { PageProps } from './types';
import { VideoStage } from './VideoStage';

/** A film that plays while it is in front: in a loop, or with controls. */
export function FilmPage({ item, thumb, cacheType, active, controls, corner, bars }: PageProps) {
  const film = { uri: item.file_url, poster: item.thumb_file_url, posterThumb: thumb, cacheType };
  return controls ? (
    <VideoStage {...film} active={active} bars={bars} corner={corner} />
  ) : (
    <RemoteVideo {...film} paused={!active} repeat style={StyleSheet.absoluteFill} />
  );
}
