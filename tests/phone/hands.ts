import { setTimeout as wait } from 'node:timers/promises';
import type { navigation as Navigation } from '../../src/app/navigation/Navigator';
import type { overlay as Overlay } from '../../src/components/overlay/layer';
import type { Ui } from '../../src/core/ui';
import { patience } from '../node.mts';
import { wordsOf } from './layout';
import { scrollerOf, scrollIntoSight, scrollTo } from './native/scrolling';
import { type Frame, isField, isScroller, isWithin, type Place, type View } from './native/views';
import type { Phone } from './phone';

/** How long a finger stays down, and the pause after it, in milliseconds. */
const tap = 30;

/** A control: its label, or the view itself. */
type Name = string | RegExp | View;

/** Uses a simulated phone as a member does: sees its screen, taps, types and swipes. */
export class Hands {
  constructor(readonly phone: Phone) {}

  // ── What is on the screen ─────────────────────────────────────────────────────────────────────────────────

  /** All visible views, from the back to the front. */
  readonly seen = (): View[] => {
    const { window } = this.phone;
    const found: View[] = [];
    const visit = (view: View, outer?: Place) => {
      const props = window.propsOf(view);
      if (isHidden(view) || Number(props.opacity ?? 1) < 0.05) return;
      const place = window.placeIn(outer, view);
      if (this.isInside(place)) found.push(view);
      for (const child of view.children) visit(child, place);
    };
    window.arrange();
    for (const root of window.roots) visit(root);
    return found;
  };

  private isInside({ x, y, width, height }: Frame): boolean {
    const { size } = this.phone.window;
    return width > 0 && height > 0 && x + width > 0 && y + height > 0 && x < size.width && y < size.height;
  }

  /** All visible texts, one a line. */
  read(): string {
    return this.seen()
      .filter((view) => (view.name === 'RCTText' && view.parent?.name !== 'RCTText') || isField(view))
      .map((view) => (isField(view) ? String(view.props.text ?? '') : wordsOf(view)))
      .filter(Boolean)
      .join('\n');
  }

  /** The URLs of all visible pictures. */
  pictures = (): string[] =>
    this.seen().flatMap(({ props }) => {
      const [source] = [props.source ?? props.src].flat() as { uri?: string }[];
      return source?.uri ?? [];
    });

  controls = (): View[] => this.seen().filter((view) => roles.test(roleOf(view)) || isField(view));

  private find(name: Name): View | undefined {
    const matches = (view: View) => {
      if (typeof name === 'string') return nameOf(view) === name;
      return 'own' in name ? name.own === view.own : name.test(nameOf(view));
    };
    return this.controls().findLast(matches);
  }

  /**
   * Repeats `look` until it returns something, and returns that. Throws when `what` doesn't appear in time.
   */
  async until<Found>(what: string, look: () => Found | undefined | false): Promise<Found> {
    const end = Date.now() + patience;
    for (;;) {
      const found = look();
      if (found) return found;
      if (Date.now() > end) throw new Error(`${what} doesn't come. What there is:\n${this.describe()}`);
      await wait(50);
    }
  }

  /** Waits until `words` can be read on the screen. */
  see = (words: string | RegExp): Promise<unknown> =>
    this.until(`"${words}"`, () =>
      typeof words === 'string' ? this.read().includes(words) : words.test(this.read()),
    );

  /** Resolves when no request has been open for `quiet` milliseconds. */
  async settled(quiet = 400): Promise<void> {
    const { network } = this.phone;
    for (let calm = 0; calm < quiet; calm = network.awaited ? 0 : calm + 50) await wait(50);
  }

  private describe(): string {
    const complaints = this.phone.complaints.map((one) => `! ${one}`);
    return [this.read(), `Controls: ${this.controls().map(nameOf).join(' / ')}`, ...complaints].join('\n');
  }

  // ── Fingers ───────────────────────────────────────────────────────────────────────────────────────────────

  /** The view that a finger touches at the point (x, y). */
  at(x: number, y: number): View | undefined {
    const { keyboard, window } = this.phone;
    if (y >= keyboard.top) return undefined;
    const meet = (view: View, outer?: Place): View | undefined => {
      const props = window.propsOf(view);
      const pointer = props.pointerEvents ?? 'auto';
      if (pointer === 'none' || props.display === 'none') return undefined;
      const frame = window.placeIn(outer, view);
      const inside = x >= frame.x && x < frame.x + frame.width && y >= frame.y && y < frame.y + frame.height;
      if (!inside && (props.overflow === 'hidden' || isScroller(view))) return undefined;
      if (pointer !== 'box-only') {
        const layers = view.children.map((child) => [child, Number(child.props.zIndex ?? 0)] as const);
        for (const [child] of layers.sort(([, a], [, b]) => a - b).reverse()) {
          const hit = meet(child, frame);
          if (hit) return hit;
        }
      }
      return inside && pointer !== 'box-none' ? view : undefined;
    };
    window.arrange();
    return window.roots.map((root) => meet(root)).findLast(Boolean);
  }

  private touch(
    view: View,
    type: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd',
    x: number,
    y: number,
  ): void {
    const { window } = this.phone;
    const frame = window.place(view);
    const touch = {
      identifier: 0,
      target: view.own.tag,
      pageX: x,
      pageY: y,
      locationX: x - frame.x,
      locationY: y - frame.y,
      timestamp: performance.now(),
      force: 1,
    };
    const touches = type === 'topTouchEnd' ? [] : [touch];
    window.emit(view, type, { ...touch, touches, targetTouches: touches, changedTouches: [touch] });
  }

  /**
   * The middle of a view, and what a finger hits there. `isFree`: it is the view
   * itself or something inside it.
   */
  private hit(view: View) {
    const { x, y, width, height } = this.phone.window.place(view);
    const [middleX, middleY] = [x + width / 2, y + height / 2];
    const hit = this.at(middleX, middleY);
    return { hit, middleX, middleY, isFree: hit !== undefined && isWithin(hit, view) };
  }

  /** Waits for a control, scrolls to it, and hides the keyboard if that covers it. */
  private async reach(name: Name): Promise<View> {
    const { keyboard, window } = this.phone;
    const view = await this.until(`The control "${labelOf(name)}"`, () => this.find(name));
    if (!this.hit(view).isFree) {
      scrollIntoSight(window, view, keyboard.top);
      if (this.hit(view).middleY >= keyboard.top) keyboard.blur();
      await wait(2 * tap); // while a page still scrolls, a touch only stops it
    }
    return this.until(`A way to "${labelOf(name)}"`, () => {
      const now = this.find(name);
      return now && !isDisabled(now) && this.hit(now).isFree && now;
    });
  }

  canTouch = (view: View): boolean => this.hit(view).isFree;

  async press(name: Name, milliseconds = tap): Promise<void> {
    await this.tap(await this.reach(name), milliseconds);
  }

  /** Taps the middle of a view. Nothing may cover that point. */
  async tap(view: View, milliseconds = tap): Promise<void> {
    const { hit, middleX, middleY } = this.hit(view);
    this.touch(hit!, 'topTouchStart', middleX, middleY);
    await wait(milliseconds);
    this.touch(hit!, 'topTouchEnd', middleX, middleY);
    if (isField(hit!)) this.phone.keyboard.focus(hit!);
    await wait(tap);
  }

  /** Scrolls the page by most of its height. Returns false when it was at its end already. */
  swipe(direction: 'up' | 'down'): boolean {
    const { window } = this.phone;
    const { width, height } = window.size;
    const scroller = scrollerOf(this.at(width / 2, height / 2));
    if (!scroller) return false;
    const { scroll, frame } = scroller.own;
    scrollTo(window, scroller, scroll.x, scroll.y + 0.8 * frame.height * (direction === 'up' ? 1 : -1));
    return scroller.own.scroll !== scroll;
  }

  async type(name: Name, text: string): Promise<void> {
    await this.press(name);
    this.phone.keyboard.write(text);
    await wait(tap);
  }

  /** Opens a page directly, without the taps that lead to it. */
  async open(...page: Parameters<Ui['open']>): Promise<void> {
    this.phone.exported<Ui>('ui').open(...page);
    await wait(tap);
  }

  /** Goes back with Android's back button, or with the swipe from an iPhone's left edge. */
  async back(): Promise<void> {
    const { phone } = this;
    if (phone.system === 'android') phone.tell('hardwareBackPress');
    else if (!phone.exported<typeof Overlay>('overlay').back()) {
      const navigation = phone.exported<typeof Navigation>('navigation');
      if (navigation.canGoBack()) navigation.goBack();
      else phone.left = true;
    }
    await wait(tap);
  }
}

const roles = /^(button|link|tab|menuitem|switch|radio|checkbox|togglebutton|imagebutton)$/;
export const roleOf = ({ props }: View) => String(props.role ?? props.accessibilityRole ?? '');
export const nameOf = (view: View): string =>
  String(view.props.accessibilityLabel ?? (wordsOf(view) || (view.props.placeholder ?? '')));

const isDisabled = ({ props }: View) => Object(props.accessibilityState).disabled === true;

const labelOf = (name: Name) => (typeof name === 'object' && 'own' in name ? nameOf(name) : String(name));

const isHidden = ({ name, props }: View) =>
  props.display === 'none' ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  (name === 'RNSScreen' && props.activityState === 0);
