import { useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, PanResponder, type PanResponderInstance } from 'react-native';
import { monotonicNow } from '../../core/monotonicNow';
import { touchPlace } from '../../platform/window';
import { useLatest } from '../useLatest';

interface Point {
  x: number;
  y: number;
}

/** The middle between the fingers, and the distance between them. */
export interface Fingers extends Point {
  apart: number;
}

interface Gestures {
  /**
   * Called when the touch begins, and when a finger is added or lifted: `onMove` is relative to that moment.
   */
  onHold(at: Fingers): void;
  onMove(at: Fingers): void;
  /** `speed` is in points per millisecond, positive to the right. */
  onRelease(speed: number): void;
  onTap(): void;
  onDoubleTap(at: Point): void;
  onLongPress(): void;
}

const still = 8;
const doubleTapTime = 250;
const longPressTime = 500;
/** A finger that has rested for so many milliseconds before it is lifted doesn't flick the page. */
const rested = 80;

function fingersOf({ nativeEvent: { touches, pageX, pageY } }: GestureResponderEvent): Fingers {
  const [one = { x: 0, y: 0 }, other = one] = (touches.length ? touches : [{ pageX, pageY }]).map(touchPlace);
  return {
    x: (one.x + other.x) / 2,
    y: (one.y + other.y) / 2,
    apart: Math.hypot(one.x - other.x, one.y - other.y),
  };
}

/** Recognises gestures on a page: tap, double tap, long press, drag and pinch. */
export function useFingers(on: Gestures): PanResponderInstance['panHandlers'] {
  const latest = useLatest(on);
  const timers = useRef<Record<'tap' | 'press', ReturnType<typeof setTimeout> | undefined>>({
    tap: undefined,
    press: undefined,
  });

  useEffect(
    () => () => {
      for (const timer of Object.values(timers.current)) clearTimeout(timer);
    },
    [],
  );

  const [handlers] = useState(() => {
    let count = 0;
    /** Whether the touch may still be a tap: not after a drag or a long press. */
    let isPress = false;
    let lastMove = 0;
    const clear = (name: 'tap' | 'press') => {
      clearTimeout(timers.current[name]);
      timers.current[name] = undefined;
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // Takes a drag over from a button on which it began.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.hypot(dx, dy) > still,
      onPanResponderTerminationRequest: () => false,

      onPanResponderGrant(event) {
        count = event.nativeEvent.touches.length;
        isPress = true;
        latest.current.onHold(fingersOf(event));
        timers.current.press = setTimeout(() => {
          isPress = false;
          latest.current.onLongPress();
        }, longPressTime);
      },

      onPanResponderMove(event, { dx, dy }) {
        const { touches } = event.nativeEvent;
        if (touches.length !== count) {
          count = touches.length;
          latest.current.onHold(fingersOf(event));
        }
        if (isPress && count < 2 && Math.hypot(dx, dy) <= still) return;
        isPress = false;
        clear('press');
        lastMove = monotonicNow();
        latest.current.onMove(fingersOf(event));
      },

      onPanResponderRelease(event, { vx }) {
        clear('press');
        if (!isPress) return latest.current.onRelease(monotonicNow() - lastMove > rested ? 0 : vx);
        if (timers.current.tap) {
          clear('tap');
          return latest.current.onDoubleTap(fingersOf(event));
        }
        timers.current.tap = setTimeout(() => {
          timers.current.tap = undefined;
          latest.current.onTap();
        }, doubleTapTime);
      },

      onPanResponderTerminate() {
        clear('press');
        latest.current.onRelease(0);
      },
    });
    return panHandlers;
  });
  return handlers;
}
