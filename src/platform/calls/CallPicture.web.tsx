import { useEffect, useRef } from 'react';
import { WebStream } from './index.web';
import type { CallPictureProps } from './picture';

export function CallPicture({ stream, mirrored }: CallPictureProps) {
  const film = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (film.current && stream instanceof WebStream) film.current.srcObject = stream.media;
  }, [stream]);
  return (
    <video
      ref={film}
      autoPlay
      muted
      playsInline
      style={{
        position: 'absolute',
        inset: 0,
        width: '100%',
        height: '100%',
        objectFit: 'cover',
        transform: mirrored ? 'scaleX(-1)' : undefined,
      }}
    />
  );
}
