import { monotonicNow } from '../../core/monotonicNow';
import type { Focus } from './types';

/**
 * Milliseconds in which Enter and Space do nothing after a view has closed. The focus is back on the control
 * that opened the view, but the second of two quick presses was still meant for the view.
 */
const pause = 200;
let ignoresKeysUntil = 0;
/**
 * While Enter is held, browsers press a button again and again, and members could pay several times. This
 * ignores all but the first press.
 */
addEventListener(
  'keydown',
  (event) => {
    const isRepeated =
      event.repeat && event.key === 'Enter' && !(event.target instanceof HTMLTextAreaElement);
    const isEarly = monotonicNow() <= ignoresKeysUntil && (event.key === 'Enter' || event.key === ' ');
    if (!isRepeated && !isEarly) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  },
  true,
);

/**
 * The page or view that an event belongs to. Browsers send a click to whatever lies under the finger when it
 * is lifted. If another page or view has opened there meanwhile, the click isn't meant for it and is ignored.
 * So is a click after a drag with the mouse; after a drag with the finger, browsers send none.
 */
const layerOf = ({ target }: Event) => (target instanceof Element ? target.closest('[data-layer]') : null);
const dragDistance = 10;
let pressed: Element | null = null;
let isDragged = false;
let start: PointerEvent | undefined;
addEventListener(
  'pointerdown',
  (event) => {
    pressed = layerOf(event);
    isDragged = false;
    start = event.pointerType === 'mouse' ? event : undefined;
  },
  true,
);
addEventListener(
  'pointermove',
  (event) => {
    if (start && Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY) > dragDistance)
      isDragged = true;
  },
  true,
);
addEventListener(
  'pointerup',
  () => {
    start = undefined;
  },
  true,
);
addEventListener(
  'click',
  (event) => {
    const byKeys = event.detail === 0;
    if (byKeys || (layerOf(event) === pressed && !isDragged)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  },
  true,
);

/**
 * Whether the mouse button is down. A touch doesn't count: when the finger is lifted, browsers send
 * "mousedown" and "mouseup" right after each other.
 */
let isDown = false;
for (const type of ['mousedown', 'mouseup'])
  addEventListener(
    type,
    () => {
      isDown = type === 'mousedown';
    },
    true,
  );

/**
 * The text areas that have had the focus. When a text area gets the focus for the first time, browsers put
 * the cursor before its text. This module moves the cursor behind the text, where phones put it.
 */
const entered = new WeakSet<EventTarget>();
addEventListener(
  'focusin',
  ({ target }) => {
    if (!(target instanceof HTMLTextAreaElement) || entered.has(target)) return;
    entered.add(target);
    if (target.selectionEnd === 0) target.setSelectionRange(target.value.length, target.value.length);
  },
  true,
);

export const focus: Focus = {
  enter(view) {
    const before = document.activeElement;
    const node = view as HTMLElement | null;
    // A field of the view that has just opened may have taken the focus by itself.
    if (!node?.contains(before)) node?.focus({ preventScroll: true });
    return () => {
      const now = document.activeElement;
      const taken = now && now !== document.body && !node?.contains(now);
      if (!taken && before instanceof HTMLElement) before.focus({ preventScroll: true });
      ignoresKeysUntil = monotonicNow() + pause;
    };
  },
  afterPress(callback) {
    if (isDown) addEventListener('mouseup', () => setTimeout(callback), { once: true, capture: true });
    else callback();
  },
  // Does nothing: screen readers read a text with the role "alert" as soon as it appears.
  say: () => {},
};
