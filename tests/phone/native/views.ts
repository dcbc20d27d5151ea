export type Props = Record<string, unknown>;

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** In the window, where a view may be drawn larger or smaller than it is. */
export interface Place extends Frame {
  scale: number;
  /** Its content is upside down, as in a list that begins at the bottom. */
  flipped: boolean;
}

export interface Insets {
  top: number;
  left: number;
  right: number;
  bottom: number;
}

/** React Native replaces a view by changed copies; they share what is `own`. */
export interface View {
  own: Own;
  name: string;
  props: Props;
  children: View[];
  parent?: View;
}

export interface Own {
  tag: number;
  /** What React Native wants to be told with the view's events. */
  handle: unknown;
  /** Inside its parent. */
  frame: Frame;
  /** How far its content has been scrolled. */
  scroll: { x: number; y: number };
}

export const isScroller = ({ name }: View) => /ScrollView$/.test(name);
export const isField = ({ name }: View) => /TextInput(View)?$/.test(name);

export const isWithin = (view: View | undefined, outer: View): boolean =>
  view !== undefined && (view.own === outer.own || isWithin(view.parent, outer));
