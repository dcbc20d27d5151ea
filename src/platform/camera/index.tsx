import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import type { CameraProps } from './types';

export function Camera({ front, onReady, onError, style, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async record(seconds) {
      const film = await view.current?.recordAsync({ maxDuration: seconds });
      if (!film) throw new Error('Nothing was recorded');
      return film.uri;
    },
    stop: () => view.current?.stopRecording(),
  }));
  return (
    <CameraView
      ref={view}
      mode="video"
      facing={front ? 'front' : 'back'}
      videoQuality="480p"
      onCameraReady={onReady}
      onMountError={onError}
      style={style}
    />
  );
}
