/**
 * The views above the screens, oldest first. This module doesn't render: `OverlayHost` renders the entries of
 * the whole app, a `PageOverlays` those for its screen.
 */
import { action, makeObservable, observableRef } from 'mobx';
import type { ReactNode } from 'react';
import { nothingShown, type Shown } from '../../core/ui';
import type { Anchor } from '../../platform/window/types';

/** A rectangle of the window, such as `measureInWindow` reports it. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Common {
  /** The opacity of the backdrop, from 0 to 1. */
  backdrop?: number;
  backdropColor?: string;
  /** Neither a touch on the backdrop nor the back key closes the view. */
  modal?: boolean;
  /** False: the view appears and disappears without an animation. */
  animated?: boolean;
  /** The view is about the page below it, and closes when another page opens. */
  ofPage?: boolean;
  /** What a screen reader says when the view opens; without it, it reads the view itself. */
  label?: string;
}

/** A view in the middle of the window, or at a distance from its top. */
interface Pop extends Common {
  kind: 'pop';
  top?: number;
  /** The content takes the whole window. */
  fill?: boolean;
}

/** A view that slides in from an edge of the window. */
export interface Pull extends Common {
  kind: 'pull';
  edge?: 'bottom' | 'top' | 'left' | 'right';
  /** The content takes the whole window. */
  fill?: boolean;
}

/** A card whose arrow points at something on the screen. */
export interface Popover extends Common {
  kind: 'popover';
  from: Rect;
  /**
   * Returns the view to which the card belongs: the card moves with it, and closes when it leaves the screen.
   */
  anchor?: () => Anchor | null | undefined;
  /** On which side of `from` the card lies. If it has no room there, it lies on the other side. */
  direction?: 'up' | 'down';
  /** Where the arrow stands along the card: at the left corner, in the middle or at the right corner. */
  align?: 'start' | 'center' | 'end';
  directionOffset?: number;
  arrow?: boolean;
  /** How far the arrow stands from the card's corner. */
  arrowCorner?: number;
  color?: string;
}

export type Frame = Pop | Pull | Popover;

export interface Entry {
  key: number;
  element: ReactNode;
  frame?: Frame;
  /** Whether an element without a frame hides all that lies below it. */
  covers?: boolean;
  /** The entry is being animated out: still rendered, but ignores touches and keys. */
  closing: boolean;
  gone: () => void;
}

/** The layer of a single screen. It shows the elements for which `overlay.show` got the screen's `type`. */
export interface Host {
  type: string;
  add(key: number, element: ReactNode): void;
  /** Removes one element, or all of them without a `key`. */
  remove(key?: number): void;
}

class Layer {
  entries: Entry[] = [];
  private lastKey = 0;
  private hosts = new Set<Host>();

  constructor() {
    makeObservable<Layer, 'push' | 'patch'>(this, {
      entries: observableRef,
      push: action,
      patch: action,
      remove: action,
    });
  }

  /**
   * Shows an element above everything, or on the screen whose `PageOverlays` has that type. Returns its key.
   */
  show(element: ReactNode, type?: string): number {
    const key = ++this.lastKey;
    if (type === undefined) this.push({ key, element, closing: false, gone: () => {} });
    else for (const host of this.hosts) if (host.type === type) host.add(key, element);
    return key;
  }

  /** Sets whether an element hides everything below it, which then can't be used. */
  setCovering(key: number, covers: boolean): void {
    this.patch(key, { covers });
  }

  /** Removes an element at once: it isn't animated out. */
  hide(key: number, type?: string): void {
    if (type === undefined) this.remove(key);
    else for (const host of this.hosts) if (host.type === type) host.remove(key);
  }

  hideAll(type: string): void {
    for (const host of this.hosts) if (host.type === type) host.remove();
  }

  addHost(host: Host): () => void {
    this.hosts.add(host);
    return () => void this.hosts.delete(host);
  }

  /** Opens a framed view. The promise resolves when the view has left the screen, whoever closed it. */
  open(draw: (close: () => void) => ReactNode, frame: Frame): Shown {
    // A popover opens only after its anchor has been measured, so a double tap would open two.
    if (frame.kind === 'popover' && this.front?.frame?.kind === 'popover') return nothingShown();
    const key = ++this.lastKey;
    const close = () => this.close(key);
    const shown = new Promise<void>((resolve) => {
      this.push({ key, element: draw(close), frame, closing: false, gone: resolve });
    });
    return Object.assign(shown, { close });
  }

  close(key: number): void {
    const entry = this.entries.find((one) => one.key === key);
    if (entry?.frame) this.patch(key, { closing: true });
    else this.remove(key);
  }

  /**
   * Closes all framed views. Elements without a frame, such as the window of a call, stay until their callers
   * remove them.
   */
  closeAll(): void {
    for (const { key, frame } of this.entries) if (frame) this.close(key);
  }

  /**
   * The view that the member can use now: the newest one with a frame or with `covers` that isn't closing.
   */
  get front(): Entry | undefined {
    return this.entries.findLast((entry) => (entry.frame || entry.covers) && !entry.closing);
  }

  /** Whether the view that the member can use now lies above the entry with this key. */
  isCovered(key: number): boolean {
    return this.front !== undefined && this.front.key > key;
  }

  /**
   * Handles the back key: closes the front view, unless it is modal or has no frame. Returns false when no
   * view is open.
   */
  back(): boolean {
    const front = this.front;
    if (front?.frame && !front.frame.modal) this.close(front.key);
    return front !== undefined;
  }

  /** Removes an entry that has left the screen, and resolves its promise. */
  remove(key: number): void {
    const entry = this.entries.find((one) => one.key === key);
    if (!entry) return;
    this.entries = this.entries.filter((one) => one !== entry);
    entry.gone();
  }

  private push(entry: Entry): void {
    this.entries = [...this.entries, entry];
  }

  private patch(key: number, change: Partial<Entry>): void {
    this.entries = this.entries.map((entry) => (entry.key === key ? { ...entry, ...change } : entry));
  }
}

export const overlay = new Layer();
