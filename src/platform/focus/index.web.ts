import './rowKeys';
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

/** What had the focus lately, the newest last. */
let trail: HTMLElement[] = [];
addEventListener(
  'focusin',
  ({ target }) => {
    if (target instanceof HTMLElement)
      trail = [...trail.filter((node) => node !== target), target].slice(-50);
  },
  true,
);

/** Whether the member moves the focus with the Tab key now, and not with a finger or the mouse. */
let usesTab = false;
addEventListener(
  'keydown',
  ({ key }) => {
    usesTab ||= key === 'Tab';
  },
  true,
);
addEventListener(
  'pointerdown',
  () => {
    usesTab = false;
  },
  true,
);

/** Whether nothing has the focus, or something that has just been hidden. */
function isLost(): boolean {
  const now = document.activeElement;
  if (!now || now === document.body || now.closest('[inert]')) return true;
  return !now.getClientRects().length || getComputedStyle(now).visibility === 'hidden';
}

export const focus: Focus = {
  notByTab: { tabIndex: -1 },
  comeBack(page = document.body) {
    const node = trail.findLast((node) => (page as HTMLElement | null)?.contains(node));
    // On a phone, a field with the focus would open the keyboard.
    if (node && isLost() && (usesTab || !node.matches('input, textarea')))
      node.focus({ preventScroll: true });
  },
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
