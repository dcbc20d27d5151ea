/**
 * What the member has seen. She presses what lay under her finger a moment ago: if something other than her
 * own action has put another control there meanwhile, that control must not take the press.
 *
 * Nothing is measured while the screen stands still. Before data changes it, the places of the controls are
 * written down, and a press compares them with the present ones.
 */
import { NavigationContext } from '@react-navigation/native';
import { configure } from 'mobx';
import { type RefObject, useContext, useEffect } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { config } from '../core/config';
import { monotonicNow } from '../core/monotonicNow';
import { onScroll } from '../platform/window';
import { finger } from './finger';
import { overlay, type Rect } from './overlay/layer';
import { touch } from './theme';

/** Milliseconds after a press or key in which the app changes the screen because of it. */
const toAnswer = 100;
/** Changes within this time, in milliseconds, are seen as one. */
const together = 50;
/** Milliseconds after which nobody needs the places any more: a long press is over by then. */
const lifetime = 1500;

/** Tells developers why a press does nothing. The journeys' hand then presses again, as a person does. */
const ignored = 'A press on what has just come is ignored';

type Control = RefObject<View | null>;
type Page = { isFocused(): boolean } | undefined;

interface Kind {
  /** The control's page; `undefined` above the pages. */
  page: Page;
  /** Controls with the same word do the same: one may take the place of another under a finger. */
  alike: string | undefined;
}
const controls = new Map<Control, Kind>();

interface Seen extends Kind {
  rect: Rect;
}
interface Look {
  time: number;
  /** When the change was drawn: until then, the member has seen the controls at these places. */
  until: number;
  places: Map<Control, Seen>;
}
/** Where the controls in sight lay before each change of the last moments, oldest first. */
let looks: Look[] = [];
/** Until then, the screen changes because of what the member has just pressed or typed. */
let expectedUntil = Number.NEGATIVE_INFINITY;

const rectOf = ({ current }: Control): Rect | undefined =>
  (current as unknown as { getBoundingClientRect(): Rect } | null)?.getBoundingClientRect();

/** Whether a point lies in a rectangle, or in the room around a small one that can be touched as well. */
function holds({ x, y, width, height }: Rect, at: { pageX: number; pageY: number }, least = 0): boolean {
  const isNear = (distance: number, length: number) =>
    Math.abs(distance - length / 2) < Math.max(length, least) / 2;
  return width > 0 && isNear(at.pageX - x, width) && isNear(at.pageY - y, height);
}

function isWhereItWas(control: Control, { rect: before }: Seen): boolean {
  const now = rectOf(control);
  return before.x === now?.x && before.y === now.y;
}

/** Calls `run` when a change that begins now can be seen. On a slow phone, that takes a while. */
function onDrawn(run: () => void): void {
  // Two frames: the first one may begin before the change is rendered.
  requestAnimationFrame(() => requestAnimationFrame(run));
}

/** Called before something moves that the member hasn't touched. */
export function look(): void {
  const time = monotonicNow();
  if (!controls.size || time - (looks.at(-1)?.time ?? 0) < together) return;
  const places = new Map<Control, Seen>();
  const isSeen = new Map<Page, boolean>([[undefined, true]]);
  for (const [control, kind] of controls) {
    const { page } = kind;
    if (!isSeen.has(page)) isSeen.set(page, !overlay.front && page!.isFocused());
    const rect = isSeen.get(page) && rectOf(control);
    if (rect) places.set(control, { ...kind, rect });
  }
  const now: Look = { time, until: Number.POSITIVE_INFINITY, places };
  looks = [...looks.filter(({ until }) => time - until < lifetime), now];
  onDrawn(() => {
    now.until = monotonicNow();
  });
}

/** Called before data changes the screen. */
export function beforeChange(): void {
  if (monotonicNow() > expectedUntil) look();
}

configure({
  reactionScheduler(run) {
    beforeChange();
    run();
  },
});

/** Called when the member presses or types something: what changes now is no surprise. */
export function expectChange(): void {
  looks = [];
  expectedUntil = Number.POSITIVE_INFINITY;
  onDrawn(() => {
    expectedUntil = monotonicNow() + toAnswer;
  });
}

/** Called when the member scrolls: what moves with her finger is no surprise. */
export function forgetPlaces(): void {
  looks = [];
}

onScroll((isInside) => {
  for (const { places } of looks)
    for (const control of places.keys()) if (isInside(control.current)) places.delete(control);
});

/** Tells `isMeant` about a control as long as it is mounted. */
export function useSight(control: Control, alike?: string): void {
  const page = useContext(NavigationContext);
  useEffect(() => {
    controls.set(control, { page, alike });
    return () => void controls.delete(control);
  }, [control, page, alike]);
}

/**
 * Whether something else has come under the finger: when the member decided to press, another control lay at
 * this place. What has appeared where there was nothing to press can be pressed at once.
 */
function isSurprise(control: Control, { nativeEvent }: GestureResponderEvent): boolean {
  // Keys and screen readers press a control, not a place.
  if (nativeEvent?.pageX === undefined || (nativeEvent as unknown as UIEvent).detail === 0) return false;
  const decided = Math.max(finger.time, monotonicNow() - lifetime) - config.timeToReact;
  const places = looks.find(({ until }) => until > decided)?.places;
  if (!places) return false;
  const { page, alike } = controls.get(control) ?? {};
  const there = [...places].filter(([, { rect }]) => holds(rect, nativeEvent));
  // Something lay above the page, and has left just now.
  if (page && there.some(([other, seen]) => !seen.page && !isWhereItWas(other, seen))) return true;
  const own = places.get(control);
  if (own && (holds(own.rect, nativeEvent, touch) || isWhereItWas(control, own))) return false;
  if (alike && [...places.values()].some((seen) => seen.alike === alike)) return false;
  // The controls of the page before don't count: the member herself has opened this one.
  return there.some(([, seen]) => !page || seen.page === page);
}

/** Whether a press is meant for the control that gets it, which then answers it. */
export function isMeant(control: Control, event: GestureResponderEvent): boolean {
  if (isSurprise(control, event)) {
    console.debug(ignored);
    return false;
  }
  expectChange();
  return true;
}
