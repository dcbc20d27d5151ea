import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  type LayoutChangeEvent,
  Pressable,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { backButton } from '../../platform/backButton';
import { focus } from '../../platform/focus';
import { windowSize } from '../../platform/window';
import { after } from '../../utils/after';
import { move, useAnimatedValue } from '../motion';
import { expectChange } from '../sight';
import { TouchGuard } from '../TouchGuard';
import { centred, colors, hairline } from '../theme';
import { type Entry, type Frame, overlay, type Pull } from './layer';
import { ARROW, place } from './place';
import { useAnchored } from './useAnchored';

const IN = 220;
const OUT = 160;

interface Size {
  width: number;
  height: number;
}

const places: Record<NonNullable<Pull['edge']>, ViewStyle> = {
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  left: { alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
};

/** The member closes the front view: what she then presses on the page below is meant for it. */
function closeByHand(): boolean {
  expectChange();
  return overlay.back();
}

/** The transform that brings a view to its place while `progress` runs from 0 to 1. */
function travel(frame: Frame, progress: Animated.Value, size: Size) {
  const from = (distance: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] });
  if (frame.kind === 'pull') {
    const edge = frame.edge ?? 'bottom';
    if (edge === 'bottom' || edge === 'top')
      return [{ translateY: from(edge === 'top' ? -size.height : size.height) }];
    return [{ translateX: from(edge === 'left' ? -size.width : size.width) }];
  }
  return [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.92, 1] }) }];
}

/**
 * A view with its backdrop. It is animated in, takes the focus of keys and screen readers, and is animated
 * out when its entry is closing. Only the front view can be touched or reached by keys.
 */
export function FramedView({
  entry,
  front,
  children,
}: {
  entry: Entry;
  front: boolean;
  children: ReactNode;
}) {
  const frame = useAnchored(entry.frame as Frame, !entry.closing, () => overlay.close(entry.key));
  const window = windowSize();
  const progress = useAnimatedValue();
  const [size, setSize] = useState<Size | null>(null);
  const content = useRef<View>(null);
  const ready = size !== null;
  const still = frame.animated === false;

  useEffect(() => {
    if (entry.closing) move(progress, 0, still || !ready ? 0 : OUT);
    else if (ready) move(progress, 1, still ? 0 : IN);
  }, [entry.closing, ready, still, progress]);

  useEffect(
    () => (entry.closing ? after(OUT, () => overlay.remove(entry.key)) : undefined),
    [entry.closing, entry.key],
  );

  useLayoutEffect(() => (entry.closing ? undefined : focus.enter(content.current)), [entry.closing]);
  useEffect(() => (entry.closing ? undefined : backButton.listen(closeByHand)), [entry.closing]);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize((old) =>
      old?.width === layout.width && old.height === layout.height
        ? old
        : { width: layout.width, height: layout.height },
    );

  const at = frame.kind === 'popover' ? place(frame, size ?? { width: 0, height: 0 }, window) : null;
  const paper = frame.kind === 'popover' ? (frame.color ?? 'rgba(0,0,0,0.9)') : undefined;

  return (
    <TouchGuard
      state={front}
      pointerEvents={entry.closing ? 'none' : 'auto'}
      style={StyleSheet.absoluteFill}
      aria-hidden={!front}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: progress }]}>
        <Pressable
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: frame.backdropColor ?? colors.night, opacity: frame.backdrop ?? 0 },
          ]}
          // The backdrop is only for touches: with keys and screen readers, the view is closed by its own
          // controls or the back key.
          accessible={false}
          focusable={false}
          tabIndex={-1}
          aria-hidden
          onPress={frame.modal ? undefined : closeByHand}
        />
      </Animated.View>
      <KeyboardAvoidingView
        behavior="padding"
        enabled={frame.kind !== 'popover'}
        pointerEvents="box-none"
        style={[
          styles.room,
          frame.kind === 'pop' &&
            (frame.top === undefined ? styles.middle : { alignItems: 'center', paddingTop: frame.top }),
          frame.kind === 'pull' && places[frame.edge ?? 'bottom'],
        ]}
      >
        <Animated.View
          ref={content}
          role="dialog"
          aria-modal
          aria-label={frame.label}
          tabIndex={-1}
          inert={!front}
          pointerEvents="box-none"
          onLayout={measure}
          style={[
            styles.content,
            frame.kind !== 'popover' && frame.fill && styles.fill,
            frame.kind === 'pull' && (frame.edge === 'left' || frame.edge === 'right') && styles.tall,
            at && { position: 'absolute', left: at.left, top: at.top },
            { opacity: ready ? (frame.kind === 'pull' ? 1 : progress) : 0 },
            !still && { transform: travel(frame, progress, size ?? window) },
          ]}
        >
          {at ? <View style={[styles.card, { backgroundColor: paper }]}>{children}</View> : children}
          {at && frame.kind === 'popover' && frame.arrow !== false && (
            <View
              style={[
                styles.arrow,
                { left: at.tip - ARROW },
                at.above
                  ? { top: '100%', borderTopWidth: ARROW, borderTopColor: paper }
                  : { bottom: '100%', borderBottomWidth: ARROW, borderBottomColor: paper },
              ]}
            />
          )}
        </Animated.View>
      </KeyboardAvoidingView>
    </TouchGuard>
  );
}

const styles = StyleSheet.create({
  room: { ...StyleSheet.absoluteFill },
  middle: centred,
  // The view is focused, so that screen readers and the Tab key start here; a ring around it would only
  // puzzle.
  content: { outlineStyle: 'none' as 'solid' },
  fill: { flex: 1, alignSelf: 'stretch' },
  tall: { flex: 1 },
  card: {
    overflow: 'hidden',
    borderRadius: 8,
    borderWidth: hairline,
    borderColor: colors.nightLine,
  },
  arrow: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftWidth: ARROW,
    borderRightWidth: ARROW,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
