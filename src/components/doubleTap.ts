import type { GestureResponderEvent } from 'react-native';
import { touchPlace } from '../platform/window';
import type { Point } from '../platform/window/types';

/**
 * A tap is the second one of a double tap if it follows within this time (milliseconds) and distance
 * (points).
 */
export const doubleTap = { time: 300, distance: 40 };

export interface Control {
  /** Whether the control has unmounted. */
  isGone: boolean;
}

let last: { control: Control; time: number; place: Point } | undefined;

/**
 * Called for every press. Returns true for the second tap of a double tap when the first one has removed its
 * control: the second then hits whatever lay below, which the member didn't mean.
 */
export function isStraySecondTap(control: Control, event: GestureResponderEvent): boolean {
  if (!event.nativeEvent) return false; // a key press: it always means the focused control
  const place = touchPlace(event.nativeEvent);
  const time = event.timeStamp; // not the present time: a slow phone handles the event later
  const isSecond =
    last?.control.isGone &&
    time - last.time < doubleTap.time &&
    Math.hypot(place.x - last.place.x, place.y - last.place.y) < doubleTap.distance;
  if (!isSecond) last = { control, time, place };
  return isSecond === true;
}
