import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { keep } from '../files/index.web';
import { loadConverter } from '../film/loadConverter.web';
import { record } from '../recorder/stream.web';
import { videoCompression } from '../videoCompression/index.web';
import type { CameraError, CameraProps } from './types';

const h264 = 'video/mp4;codecs=avc1.42E01E';
/** The formats that phones can play, the best first. On Linux, Chromium can't record AAC. */
const formats = [`${h264},mp4a.40.2`, `${h264},opus`];
const formatOfFilms = () => formats.find((format) => MediaRecorder.isTypeSupported(format));

/** Firefox records none of these formats, but can convert what it has recorded. */
export const canMakeFilms = async () => formatOfFilms() !== undefined || videoCompression.isAble();

export function Camera({ front, onReady, onError, style, ref }: CameraProps) {
  const film = useRef<HTMLVideoElement>(null);
  const end = useRef(() => {});
  const [closing] = useState(() => new AbortController());
  const latest = useRef({ onReady, onError });
  latest.current = { onReady, onError };

  useEffect(() => () => closing.abort(), [closing]);

  useEffect(() => {
    let stream: MediaStream | undefined;
    let gone = false;
    const release = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    const fail = (why: CameraError) => {
      if (!gone) latest.current.onError(why);
    };
    const open = async () => {
      if (!(await canMakeFilms())) return fail('noFilms');
      const video = { facingMode: front ? 'user' : 'environment' };
      stream = await navigator.mediaDevices.getUserMedia({ video, audio: true });
      if (gone) release();
      else if (film.current) film.current.srcObject = stream;
    };
    open().catch(() => fail('noCamera'));
    return () => {
      gone = true;
      end.current();
      release();
    };
  }, [front]);

  useImperativeHandle(ref, () => ({
    async record(seconds, onProgress) {
      const format = formatOfFilms();
      const { stop } = record(film.current!.srcObject as MediaStream, format);
      await new Promise<void>((resolve) => {
        end.current = resolve;
        setTimeout(resolve, seconds * 1000);
      });
      const recorded = await stop();
      if (format) return keep(recorded, 'mp4');
      const { playableCopy } = await loadConverter();
      return keep(await playableCopy(recorded, { onProgress, signal: closing.signal }), 'mp4');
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
