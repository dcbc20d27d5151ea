import { arrange } from '../layout';
import type { Frame, Insets, Own, Place, Props, View } from './views';

/** Event types with React's "discrete" priority: their updates are rendered at once. */
const urgent = { topTouchStart: 1, topTouchEnd: 1, topChange: 1, topFocus: 1, topBlur: 1 } as Record<
  string,
  number
>;

const nowhere = { x: 0, y: 0, width: 0, height: 0 };
/** The place of a root view. */
const everywhere = { position: 'absolute', width: '100%', height: '100%' };

/** The window of the app: the views that React Native builds, their places, and what happens to them. */
export class Window {
  /** Views that native animations change, by tag: the callback returns their current props. */
  readonly moving = new Map<number, () => Props>();
  /** Called for commands to native views, such as "focus" or "scrollTo". */
  onCommand = (_view: View, _command: string, _args: unknown[]): void => {};

  /** Called after every layout. */
  onDrawn = (_views: View[]): void => {};

  private readonly surfaces = new Map<number, View[]>();
  private handleEvent = (_handle: unknown, _type: string, _event: object): void => {};
  private priority = 0;
  private stale = false;
  private readonly own: Own = { tag: 0, handle: undefined, frame: nowhere, scroll: nowhere };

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

  /** Removes all views, when the app has ended. */
  clear(): void {
    this.surfaces.clear();
    this.moving.clear();
    this.stale = true;
    this.arrange();
  }

  get roots(): View[] {
    return [...this.surfaces.values()].flat();
  }

  emit(view: View, type: string, event: object = {}): void {
    this.priority = urgent[type] ?? 0;
    try {
      this.handleEvent(view.own.handle, type, { target: view.own.tag, ...event });
    } finally {
      this.priority = 0;
    }
  }

  /** The current props of a view, including those that an animation is changing. */
  propsOf(view: View): Props {
    const moved = this.moving.get(view.own.tag)?.();
    return moved ? { ...view.props, ...moved } : view.props;
  }

  resize(width: number, height: number): void {
    this.size = { width, height };
    this.changed();
  }

  /**
   * Marks the layout as outdated: it is calculated when it is needed. The views get their
   * layout events a moment later.
   */
  changed(): void {
    if (!this.stale) setTimeout(() => this.reportLayout());
    this.stale = true;
  }

  /** Calculates the layout if it is outdated. */
  arrange(): void {
    if (!this.stale) return;
    this.stale = false;
    const children = this.roots.map((root) => ({ ...root, props: { ...root.props, ...everywhere } }));
    arrange({ own: this.own, name: 'Window', props: this.size, children });
  }

  private reportLayout(): void {
    this.arrange();
    const views = this.views();
    this.onDrawn(views);
    for (const view of views) {
      const { own } = view;
      const known = own.reported;
      if (view.name === 'RNCSafeAreaProvider' && (!known || known.width !== own.frame.width))
        this.emit(view, 'topInsetsChange', { insets: this.insets, frame: { x: 0, y: 0, ...this.size } });
      if (known && isSame(known, own.frame)) continue;
      own.reported = own.frame;
      if (view.props.onLayout) this.emit(view, 'topLayout', { layout: own.frame });
    }
  }

  /** Where a view lies in the window. */
  place(view: View): Place {
    this.arrange();
    return this.placeIn(view.parent ? this.place(view.parent) : undefined, view);
  }

  /** Where a view lies in the window, given the place of its parent. Rotations are ignored. */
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

  /** The native methods behind the refs of views. */
  readonly elements = {
    measure: (view: View, answer: (...numbers: number[]) => void) => {
      const { x, y, width, height } = this.place(view);
      answer(view.own.frame.x, view.own.frame.y, width, height, x, y);
    },
    measureInWindow: (view: View, answer: (...numbers: number[]) => void) => {
      const { x, y, width, height } = this.place(view);
      answer(x, y, width, height);
    },
    /** Like React Native's, it knows neither transforms nor scrolling: an animation changes nothing in it. */
    measureLayout: (view: View, other: View, failed: () => void, answer: (...numbers: number[]) => void) => {
      this.arrange();
      let [x, y] = [0, 0];
      let at: View | undefined = view;
      for (; at && at.own !== other.own; at = at.parent) {
        x += at.own.frame.x;
        y += at.own.frame.y;
      }
      if (at) answer(x, y, view.own.frame.width, view.own.frame.height);
      else failed();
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

  /** The native side of React Native's renderer (Fabric). */
  readonly manager = {
    ...this.elements,
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => this.priority,
    registerEventHandler: (handler: typeof this.handleEvent) => {
      this.handleEvent = handler;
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
        frame: nowhere,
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
          if (child.parent === view) continue; // unchanged, with all that is in it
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

const isSame = (a: Frame, b: Frame) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
