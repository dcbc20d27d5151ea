import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { VideoProps } from './types';

const progressEvery = 0.25;

export function Video({ source, paused, repeat, muted, volume = 1, fit, style, ref, ...events }: VideoProps) {
  const latest = useRef(events);
  latest.current = events;

  const player = useVideoPlayer(source, (made) => {
    made.timeUpdateEventInterval = progressEvery;
    made.audioMixingMode = 'auto'; // an iPhone would end other apps' music for a silent film, too
  });

  useEffect(() => {
    const listening = [
      player.addListener('sourceLoad', ({ duration }) => latest.current.onLoad?.(duration)),
      player.addListener('timeUpdate', ({ currentTime }) => latest.current.onProgress?.(currentTime)),
      player.addListener('playToEnd', () => latest.current.onEnd?.()),
      player.addListener('statusChange', ({ error }) => error && latest.current.onError?.(error.message)),
    ];
    return () => {
      for (const one of listening) one.remove();
    };
  }, [player]);

  useEffect(() => {
    Object.assign(player, { loop: repeat ?? false, muted: muted ?? false, volume });
  }, [player, repeat, muted, volume]);

  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      player.currentTime = seconds;
    },
  }));

  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit={fit ?? 'contain'}
      // On Android, only a texture view can be moved, zoomed and covered by other views.
      surfaceType="textureView"
      onFirstFrameRender={() => latest.current.onReady?.()}
      style={style}
    />
  );
}
