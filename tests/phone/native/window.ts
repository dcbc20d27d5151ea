import { arrange } from '../layout';
import type { Frame, Insets, Own, Place, Props, View } from './views';

/** As React Native reads them: what a finger does is drawn at once. */
const urgent = { topTouchStart: 1, topTouchEnd: 1, topChange: 1, topFocus: 1, topBlur: 1 } as Record<
  string,
  number
>;

/** The window of the app: the views that React Native builds, their places, and what happens to them. */
export class Window {
  /** What the phone moves by itself, without asking React Native: the view's tag, and its props of this moment. */
  readonly moving = new Map<number, () => Props>();
  /** Commands to views that have a life of their own: fields, scrollers, films. */
  onCommand = (_view: View, _command: string, _args: unknown[]): void => {};

  /** The views have changed and found their places. */
  onDrawn = (_views: View[]): void => {};

  private readonly surfaces = new Map<number, View[]>();
  private tell = (_handle: unknown, _type: string, _event: object): void => {};
  private priority = 0;
  private stale = false;
  private readonly told = new Map<Own, Frame>();

  constructor(
    public size: { width: number; height: number },
    readonly insets: Insets,
  ) {}

  /** Every view, parents first. */
  views(): View[] {
    const found: View[] = [];
    const visit = (view: View) => {
      found.push(view);
      for (const child of view.children) visit(child);
    };
    for (const roots of this.surfaces.values()) for (const root of roots) visit(root);
    return found;
  }

  /** The app has ended: nothing is drawn any more. */
  clear(): void {
    this.surfaces.clear();
    this.moving.clear();
    this.told.clear();
  }

  get roots(): View[] {
    return [...this.surfaces.values()].flat();
  }

  emit(view: View, type: string, event: object = {}): void {
    this.priority = urgent[type] ?? 0;
    try {
      this.tell(view.own.handle, type, { target: view.own.tag, ...event });
    } finally {
      this.priority = 0;
    }
  }

  /** The props of this moment, in the middle of an animation, too. */
  propsOf(view: View): Props {
    const moved = this.moving.get(view.own.tag)?.();
    return moved ? { ...view.props, ...moved } : view.props;
  }

  resize(width: number, height: number): void {
    this.size = { width, height };
    this.changed();
  }

  /** Views find their places before anybody asks for them, and hear about it a moment later. */
  changed(): void {
    if (!this.stale) setTimeout(() => this.tellPlaces());
    this.stale = true;
  }

  arrange(): void {
    if (!this.stale) return;
    this.stale = false;
    for (const root of this.roots) arrange(root, this.size);
  }

  private tellPlaces(): void {
    this.arrange();
    const views = this.views();
    this.onDrawn(views);
    for (const view of views) {
      const { own } = view;
      const known = this.told.get(own);
      if (view.name === 'RNCSafeAreaProvider' && (!known || known.width !== own.frame.width))
        this.emit(view, 'topInsetsChange', { insets: this.insets, frame: { x: 0, y: 0, ...this.size } });
      if (known && same(known, own.frame)) continue;
      this.told.set(own, own.frame);
      if (view.props.onLayout) this.emit(view, 'topLayout', { layout: own.frame });
    }
  }

  /** Where a view lies in the window. */
  place(view: View): Place {
    this.arrange();
    return this.placeIn(view.parent ? this.place(view.parent) : undefined, view);
  }

  /** The same, when the place of its parent is known. Turned views count as straight ones. */
  placeIn(outer: Place = { x: 0, y: 0, width: 0, height: 0, scale: 1, flipped: false }, view: View): Place {
    const { frame } = view.own;
    const scrolled = view.parent?.own.scroll ?? { x: 0, y: 0 };
    let x = outer.x + (frame.x - scrolled.x) * outer.scale;
    const down = frame.y - scrolled.y;
    let y = outer.flipped
      ? outer.y + outer.height - (down + frame.height) * outer.scale
      : outer.y + down * outer.scale;
    let { flipped } = outer;
    let scale = outer.scale;
    const transform = this.propsOf(view).transform;
    for (const step of Array.isArray(transform) ? (transform as Props[]) : []) {
      const moved = (value: unknown, whole: number) =>
        typeof value === 'string' ? (Number.parseFloat(value) / 100) * whole : Number(value ?? 0);
      x += moved(step.translateX, frame.width) * scale;
      y += moved(step.translateY, frame.height) * scale;
      if (step.scaleY === -1) flipped = !flipped;
      const grown = Number(step.scale ?? step.scaleX ?? 1);
      x += (frame.width * scale * (1 - grown)) / 2;
      y += (frame.height * scale * (1 - grown)) / 2;
      scale *= grown;
    }
    return { x, y, width: frame.width * scale, height: frame.height * scale, scale, flipped };
  }

  /** What references to views talk to. */
  readonly elements = {
    measure: (view: View, answer: (...numbers: number[]) => void) => {
      const { x, y, width, height } = this.place(view);
      answer(view.own.frame.x, view.own.frame.y, width, height, x, y);
    },
    measureInWindow: (view: View, answer: (...numbers: number[]) => void) => {
      const { x, y, width, height } = this.place(view);
      answer(x, y, width, height);
    },
    measureLayout: (view: View, other: View, _failed: () => void, answer: (...numbers: number[]) => void) => {
      const [inner, outer] = [this.place(view), this.place(other)];
      answer(inner.x - outer.x, inner.y - outer.y, inner.width, inner.height);
    },
    getBoundingClientRect: (view: View) => {
      const { x, y, width, height } = this.place(view);
      return [x, y, width, height];
    },
    setNativeProps: (view: View, props: Props) => {
      this.moving.set(view.own.tag, () => props);
    },
    linkRootNode: (surface: number) => ({ surface }),
    compareDocumentPosition: () => 0,
    isConnected: () => true,
    getTagName: (view: View) => `RN:${view.name}`,
    getScrollPosition: ({ own }: View) => [own.scroll.x, own.scroll.y],
  };

  /** What React Native's renderer talks to. */
  readonly manager = {
    ...this.elements,
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => this.priority,
    registerEventHandler: (handler: typeof this.tell) => {
      this.tell = handler;
    },

    createNode: (
      tag: number,
      name: string,
      _surface: number,
      props: Props | null,
      handle: unknown,
    ): View => ({
      own: {
        tag,
        handle,
        frame: { x: 0, y: 0, width: 0, height: 0 },
        scroll: { x: 0, y: 0, ...(props?.contentOffset as object) },
      },
      name,
      props: { ...props },
      children: [],
    }),
    cloneNode: (view: View): View => ({ ...view }),
    cloneNodeWithNewProps: (view: View, props: Props): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props): View => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View) => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (surface: number, set: View[]) => {
      this.surfaces.set(surface, set);
      const adopt = (view: View) => {
        for (const child of view.children) {
          child.parent = view;
          adopt(child);
        }
      };
      set.forEach(adopt);
      this.changed();
    },

    dispatchCommand: (view: View, command: string, args: unknown[]) => this.onCommand(view, command, args),
    findShadowNodeByTag_DEPRECATED: () => null,
    setIsJSResponder() {},
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation() {},
  };
}

const same = (a: Frame, b: Frame) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
