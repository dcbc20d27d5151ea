import { CameraView } from 'expo-camera';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import type { CameraProps } from './types';

/** Whether this device makes films that others can play. */
export const canMakeFilms = async () => true;

export function Camera({ front, onReady, onError, style, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  const isOpen = useRef(false);
  useImperativeHandle(ref, () => ({
    async record(seconds) {
      const film = await view.current?.recordAsync({ maxDuration: seconds });
      if (!film) throw new Error('Nothing was recorded');
      return film.uri;
    },
    stop: () => view.current?.stopRecording(),
  }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: iPhones don't call `onCameraReady` after a switch to the other camera
  useEffect(() => {
    if (isOpen.current && Platform.OS === 'ios') onReady();
  }, [front]);

  return (
    <CameraView
      ref={view}
      mode="video"
      facing={front ? 'front' : 'back'}
      videoQuality="480p"
      onCameraReady={() => {
        isOpen.current = true;
        onReady();
      }}
      onMountError={() => onError('noCamera')}
      style={style}
    />
  );
}
