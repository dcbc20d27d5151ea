import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { keep } from '../files/index.web';
import { record } from '../recorder/stream.web';
import type { CameraProps } from './types';

const h264 = 'video/mp4;codecs=avc1.42E01E';
/** The formats that phones can play, the best first. On Linux, Chromium can't record AAC. */
const formats = [`${h264},mp4a.40.2`, `${h264},opus`];
const formatOfFilms = () => formats.find((format) => MediaRecorder.isTypeSupported(format));

export const canMakeFilms = () => formatOfFilms() !== undefined;

export function Camera({ front, onReady, onError, style, ref }: CameraProps) {
  const film = useRef<HTMLVideoElement>(null);
  const end = useRef(() => {});
  const latest = useRef({ onReady, onError });
  latest.current = { onReady, onError };

  useEffect(() => {
    if (!canMakeFilms()) return latest.current.onError('noFilms');
    let stream: MediaStream | undefined;
    let gone = false;
    const release = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    navigator.mediaDevices
      .getUserMedia({ video: { facingMode: front ? 'user' : 'environment' }, audio: true })
      .then((opened) => {
        stream = opened;
        if (gone) release();
        else if (film.current) film.current.srcObject = opened;
      })
      .catch(() => latest.current.onError('noCamera'));
    return () => {
      gone = true;
      end.current();
      release();
    };
  }, [front]);

  useImperativeHandle(ref, () => ({
    async record(seconds) {
      const { stop } = record(film.current!.srcObject as MediaStream, formatOfFilms());
      await new Promise<void>((resolve) => {
        end.current = resolve;
        setTimeout(resolve, seconds * 1000);
      });
      return keep(await stop(), 'mp4');
    },
    stop: () => end.current(),
  }));

  return (
    <View style={style}>
      <video
        ref={film}
        autoPlay
        muted
        playsInline
        onLoadedData={() => latest.current.onReady()}
        style={{
          ...StyleSheet.absoluteFill,
          width: '100%',
          height: '100%',
          objectFit: 'cover',
          transform: front ? 'scaleX(-1)' : undefined, // as in a mirror
        }}
      />
    </View>
  );
}
