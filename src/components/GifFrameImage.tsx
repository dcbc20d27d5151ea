import type { ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { gifFrame } from '../services/file/gifFrame';
import { isRemote } from '../services/file/remote';
import { RemotePicture } from './RemotePicture';

interface Props extends Pick<ImageProps, 'style' | 'contentFit'> {
  url: string;
}

/**
 * The first frame of a GIF, for grids in which many GIFs would move at once. An empty box until the frame has
 * been made.
 */
export function GifFrameImage({ url, style, contentFit }: Props) {
  const [made, setMade] = useState<{ url: string; frame: string }>();
  const frame = isRemote(url) ? (gifFrame.get(url) ?? (made?.url === url ? made.frame : undefined)) : url;
  const isMissing = !frame;
  useEffect(() => {
    if (!isMissing) return;
    let isGone = false;
    gifFrame.make(url).then((frame) => {
      if (frame && !isGone) setMade({ url, frame });
    });
    return () => {
      isGone = true;
    };
  }, [url, isMissing]);
  if (!frame) return <View style={style as object} />;
  return <RemotePicture uri={frame} contentFit={contentFit} style={style} />;
}
