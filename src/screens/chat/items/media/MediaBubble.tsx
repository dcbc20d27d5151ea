import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../../../components/RemotePicture';
import { centred, W } from '../../../../components/theme';
import { FileCacheType } from '../../../../core/enums';
import { imageUtil } from '../../../../models/chat/imageUtil';
import { bubbleColors, ChatBubble } from '../../message/ChatBubble';
import type { Position } from '../../message/item';
import { type Source, thumbnailSource } from '../../message/sources';

interface Props extends Source {
  position: Position;
  /** The size of the original file, in pixels. */
  width: number;
  height: number;
  children?: ReactNode;
}

const Still = (source: Source) => (
  <RemotePicture
    uri={thumbnailSource(source)}
    cacheType={FileCacheType.Common}
    style={[StyleSheet.absoluteFill, styles.waiting]}
  />
);

/**
 * A picture, or the poster of a video. It has its final size before it is loaded, so that the layout doesn't
 * jump.
 */
export function MediaBubble({ position, width, height, children, ...source }: Props) {
  const size = imageUtil.shownSize(width, height, imageUtil.getImageSizeScale(width, height));
  return (
    <ChatBubble position={position}>
      <View style={[styles.frame, size, { borderColor: bubbleColors[position] }]}>
        <Still {...source} />
        {children}
      </View>
    </ChatBubble>
  );
}

/** The small square picture on the card of a task answer. */
export const Thumb = ({ children, ...source }: Source & { children?: ReactNode }) => (
  <View style={styles.thumb}>
    <Still {...source} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  frame: { borderWidth: 2, borderRadius: 20 * W, overflow: 'hidden' },
  thumb: { ...centred, width: 60 * W, height: 60 * W, overflow: 'hidden' },
  waiting: { backgroundColor: 'rgba(0,0,0,0.06)' },
});
