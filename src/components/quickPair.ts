import type { GestureResponderEvent } from 'react-native';
import { touchPlace } from '../platform/window';
import type { Point } from '../platform/window/types';

/** So soon after a tap, and so near, another one is the second of a quick pair. */
export const pair = { time: 300, distance: 40 };

export interface Control {
  /** It has left the screen. */
  isGone: boolean;
}

let last: { control: Control; time: number; place: Point } | undefined;

/**
 * Hears of every press. True for the second tap of a pair when the first one has sent its control away: it falls on
 * whatever lay below, and doesn't mean that.
 */
export function missesItsControl(control: Control, event: GestureResponderEvent): boolean {
  if (!event.nativeEvent) return false; // a key: it means what has the focus
  const place = touchPlace(event.nativeEvent);
  const time = event.timeStamp; // a slow phone hears of it later
  const isSecond =
    last?.control.isGone &&
    time - last.time < pair.time &&
    Math.hypot(place.x - last.place.x, place.y - last.place.y) < pair.distance;
  if (!isSecond) last = { control, time, place };
  return isSecond === true;
}
