import type { GestureResponderEvent } from 'react-native';
import { monotonicNow } from '../core/monotonicNow';
import type { Point } from '../platform/window/types';

type Touch = GestureResponderEvent['nativeEvent'];

/** A finger that moves by more than this is not pressing, but scrolling. In points. */
const slip = 10;
/** Milliseconds after which a finger no longer counts as down: nobody reports the end of some touches. */
const longest = 3000;
/**
 * Milliseconds for which a lifted finger still counts as down. Browsers report the press only then, and the
 * next one of several quick presses follows.
 */
const afterwards = 300;

const placeOf = (touch: Touch): Point => {
  const { pageX: x, pageY: y } = touch.touches?.[0] ?? touch;
  return { x, y };
};

/** The finger that may be about to press something, or the mouse while its button is down. */
class Finger {
  isDown = false;
  /** When it was last put down. */
  time = Number.NEGATIVE_INFINITY;
  private start: Point = { x: 0, y: 0 };
  private timer: ReturnType<typeof setTimeout> | undefined;
  private waiting = new Set<() => void>();

  down(touch: Touch): void {
    this.isDown = true;
    this.time = monotonicNow();
    this.start = placeOf(touch);
    this.leaveAfter(longest);
  }

  /** Returns whether the finger has moved too far to press anything. */
  move(touch: Touch): boolean {
    const { x, y } = placeOf(touch);
    const isFar = Math.hypot(x - this.start.x, y - this.start.y) > slip;
    if (isFar) this.leave();
    return isFar;
  }

  lift(): void {
    if (this.isDown) this.leaveAfter(afterwards);
  }

  /** The finger has pressed something, or won't press anything any more. */
  leave(): void {
    clearTimeout(this.timer);
    this.isDown = false;
    for (const run of [...this.waiting]) run();
  }

  /** Calls `run` when the finger leaves, until the returned function is called. */
  onLeave(run: () => void): () => void {
    this.waiting.add(run);
    return () => void this.waiting.delete(run);
  }

  private leaveAfter(ms: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.leave(), ms);
  }
}

export const finger = new Finger();
