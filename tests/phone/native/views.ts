import type { Node } from 'yoga-layout';

export type Props = Record<string, unknown>;

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A view's frame in the window, after scrolling and transforms. */
export interface Place extends Frame {
  scale: number;
  /** Whether the view's content is upside down, as in a list that begins at the bottom. */
  flipped: boolean;
}

export interface Insets {
  top: number;
  left: number;
  right: number;
  bottom: number;
}

/** React Native replaces a changed view by a copy. All copies of a view share the same `own`. */
export interface View {
  own: Own;
  name: string;
  props: Props;
  children: View[];
  parent?: View;
}

export interface Own {
  tag: number;
  /** React's instance of the view, which must be passed to its event handler. */
  handle: unknown;
  /** The view's frame, relative to its parent. */
  frame: Frame;
  /** How far the view's content has been scrolled. */
  scroll: { x: number; y: number };
  /** The view as it was at the last layout, and what the layout engine keeps of it. */
  arranged?: View;
  node?: Node;
  /** The frame of which the app has been told. */
  reported?: Frame;
}

export const isScroller = ({ name }: View) => /ScrollView$/.test(name);
export const isField = ({ name }: View) => /TextInput(View)?$/.test(name);

export const isWithin = (view: View | undefined, outer: View): boolean =>
  view !== undefined && (view.own === outer.own || isWithin(view.parent, outer));
