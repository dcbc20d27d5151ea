import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoProps } from './types';

export function Video({ source, paused, repeat, muted, volume = 1, fit, style, ref, ...events }: VideoProps) {
  const film = useRef<HTMLVideoElement>(null);
  /** Whether the film says how long it is; `undefined` until it has loaded. */
  const hasLength = useRef<boolean>(undefined);

  useEffect(() => {
    const { current } = film;
    if (!current || !source) return;
    current.volume = volume;
    if (paused) current.pause();
    // Until the member has touched the page, a browser only plays films without sound.
    else
      current.play().catch(({ name }: Error) => {
        if (name !== 'NotAllowedError') return;
        current.muted = true;
        current.play().catch(() => {});
      });
  }, [source, paused, volume]);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (film.current) film.current.currentTime = seconds;
    },
  }));

  return (
    <View style={style}>
      <video
        ref={film}
        src={typeof source === 'object' ? source.uri : String(source)}
        loop={repeat}
        muted={muted}
        playsInline
        preload="auto"
        style={{ ...StyleSheet.absoluteFill, width: '100%', height: '100%', objectFit: fit ?? 'contain' }}
        onLoadedMetadata={({ currentTarget: { duration } }) => {
          hasLength.current = Number.isFinite(duration);
          events.onLoad?.(hasLength.current ? duration : 0);
        }}
        onDurationChange={({ currentTarget: { duration } }) => {
          if (hasLength.current !== false || !Number.isFinite(duration)) return;
          hasLength.current = true;
          events.onLoad?.(duration);
        }}
        onLoadedData={({ currentTarget: { videoWidth } }) =>
          videoWidth ? events.onReady?.() : events.onError?.("This browser can't read the film's pictures")
        }
        onTimeUpdate={({ currentTarget }) => events.onProgress?.(currentTarget.currentTime)}
        onEnded={() => events.onEnd?.()}
        onError={({ currentTarget }) => events.onError?.(currentTarget.error?.message ?? '')}
      />
    </View>
  );
}
