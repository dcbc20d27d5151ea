import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../../../components/RemotePicture';
import { centred, W } from '../../../../components/theme';
import { FileCacheType } from '../../../../core/enums';
import { imageUtil } from '../../../../models/chat/imageUtil';
import { bubbleColors, ChatBubble } from '../../message/ChatBubble';
import type { Position } from '../../message/item';
import { type Source, shownAt } from '../../message/sources';

interface Props extends Source {
  position: Position;
  /** Pixels. */
  width: number;
  height: number;
  children?: ReactNode;
}

const Still = (source: Source) => (
  <RemotePicture
    uri={shownAt(source)}
    cacheType={FileCacheType.Common}
    style={[StyleSheet.absoluteFill, styles.waiting]}
  />
);

/** A picture, or the first one of a film. Its place is known before it has come, so that nothing jumps. */
export function MediaBubble({ position, width, height, children, ...source }: Props) {
  const scale = imageUtil.getImageSizeScale(width, height);
  const size = { width: Math.round(width * scale), height: Math.round(height * scale) };
  return (
    <ChatBubble position={position}>
      <View style={[styles.frame, size, { borderColor: bubbleColors[position] }]}>
        <Still {...source} />
        {children}
      </View>
    </ChatBubble>
  );
}

/** The small square on a card. */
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
