import { monotonicNow } from '../../core/monotonicNow';
import type { Focus } from './types';

/** A view that closes gives the focus back at once: the second press of a quick pair still means the view. */
const pause = 200;
let restsUntil = 0;
addEventListener(
  'keydown',
  (event) => {
    if (monotonicNow() > restsUntil || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  },
  true,
);

/**
 * A browser gives a click to whatever lies under the finger when it is lifted. On another page or view than the one
 * on which the finger went down it means nothing; nor does it after a drag with the mouse, which browsers don't tell
 * from a press as they do for touches.
 */
const layerOf = ({ target }: Event) => (target instanceof Element ? target.closest('[data-layer]') : null);
const still = 10;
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
    if (start && Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY) > still)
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

/** Touches, too, end in these: the browser makes them up, one right after the other, when the finger is lifted. */
let isDown = false;
for (const type of ['mousedown', 'mouseup'])
  addEventListener(
    type,
    () => {
      isDown = type === 'mousedown';
    },
    true,
  );

/** Phones go on behind the last letter of what a field holds. A browser would begin a longer text before the first. */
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
    // A field that takes the keyboard with it has been quicker.
    if (!node?.contains(before)) node?.focus({ preventScroll: true });
    return () => {
      const now = document.activeElement;
      const taken = now && now !== document.body && !node?.contains(now);
      if (!taken && before instanceof HTMLElement) before.focus({ preventScroll: true });
      restsUntil = monotonicNow() + pause;
    };
  },
  afterPress(callback) {
    if (isDown) addEventListener('mouseup', () => setTimeout(callback), { once: true, capture: true });
    else callback();
  },
  // What appears with the role "alert" is read by itself.
  say: () => {},
};
