import { StyleSheet } from 'react-native';
import { RemoteVideo } from '../video/RemoteVideo';
import { VideoStage } from '../video/VideoStage';
import type { PageProps } from './types';

/** Plays while it is in front: in a loop, or with controls. */
export function FilmPage({ item, thumb, cacheType, active, controls, bars }: PageProps) {
  const film = { uri: item.file_url, poster: item.thumb_file_url, posterThumb: thumb, cacheType };
  return controls ? (
    <VideoStage {...film} active={active} bars={bars} />
  ) : (
    <RemoteVideo {...film} paused={!active} repeat style={StyleSheet.absoluteFill} />
  );
}
