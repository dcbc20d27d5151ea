import Yoga, {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import { isField, isScroller, type Props, type View } from './native/views';

/** Yoga is React Native's own layout engine. Only the width of texts is estimated. */
const config = Yoga.Config.create();
config.setPointScaleFactor(3);
config.setErrata(Errata.All);

const edges = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Start: Edge.Start,
  End: Edge.End,
};
const sides = ['left', 'right', 'top', 'bottom', 'start', 'end'] as const;
const directions: Record<string, FlexDirection> = {
  row: FlexDirection.Row,
  'row-reverse': FlexDirection.RowReverse,
  column: FlexDirection.Column,
  'column-reverse': FlexDirection.ColumnReverse,
};
const aligns: Record<string, Align> = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const justifies: Record<string, Justify> = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};

/** A length as both React Native and Yoga write it. Other values, such as animated ones, are ignored. */
type Length = number | `${number}%` | 'auto';
const lengthOf = (value: unknown): Length | undefined =>
  typeof value === 'number' || value === 'auto' || (typeof value === 'string' && value.endsWith('%'))
    ? (value as Length)
    : undefined;

const sizes = {
  width: 'setWidth',
  height: 'setHeight',
  minWidth: 'setMinWidth',
  minHeight: 'setMinHeight',
  maxWidth: 'setMaxWidth',
  maxHeight: 'setMaxHeight',
  flexBasis: 'setFlexBasis',
} as const;
const numbers = {
  flex: 'setFlex',
  flexGrow: 'setFlexGrow',
  flexShrink: 'setFlexShrink',
  aspectRatio: 'setAspectRatio',
} as const;

function style(node: Node, props: Props): void {
  const length = (name: string, set: (value: never) => void) => {
    const value = lengthOf(props[name]);
    if (value !== undefined) set.call(node, value as never);
  };
  for (const [name, setter] of Object.entries(sizes)) length(name, node[setter]);
  for (const [name, setter] of Object.entries(numbers))
    if (props[name] != null) node[setter](Number(props[name]));
  for (const [name, edge] of Object.entries(edges)) {
    length(`margin${name}`, (value) => node.setMargin(edge, value));
    length(`padding${name}`, (value) => node.setPadding(edge, value));
    length(`border${name}Width`, (value) => node.setBorder(edge, value));
  }
  for (const side of sides)
    length(side, (value) =>
      node.setPosition(edges[side.replace(/^./, (a) => a.toUpperCase()) as 'Left'], value),
    );
  length('inset', (value) => node.setPosition(Edge.All, value));
  length('gap', (value) => node.setGap(Gutter.All, value));
  length('rowGap', (value) => node.setGap(Gutter.Row, value));
  length('columnGap', (value) => node.setGap(Gutter.Column, value));

  const { flexDirection, alignItems, alignSelf, alignContent, justifyContent } = props as Record<
    string,
    string
  >;
  if (flexDirection) node.setFlexDirection(directions[flexDirection]);
  if (alignItems) node.setAlignItems(aligns[alignItems]);
  if (alignSelf) node.setAlignSelf(aligns[alignSelf]);
  if (alignContent) node.setAlignContent(aligns[alignContent]);
  if (justifyContent) node.setJustifyContent(justifies[justifyContent]);
  if (props.position === 'absolute') node.setPositionType(PositionType.Absolute);
  if (props.display === 'none') node.setDisplay(Display.None);
  if (props.flexWrap === 'wrap') node.setFlexWrap(Wrap.Wrap);
  if (props.overflow === 'hidden') node.setOverflow(Overflow.Hidden);
}

// ── Words ─────────────────────────────────────────────────────────────────────────────────────────────────────

export const wordsOf = (view: View): string =>
  view.name === 'RCTRawText' ? String(view.props.text) : view.children.map(wordsOf).join('');

/** A prop of a text's font, such as `fontSize`, from the text itself or from the first text inside it. */
export const typeOf = (view: View, name: string): unknown =>
  view.props[name] ?? view.children.map((child) => typeOf(child, name)).find((found) => found != null);

const widthOf = (letter: string): number => {
  if (letter.codePointAt(0)! > 0x2e80) return 1; // Chinese letters are squares
  if (/[ilj.,:;'!| ]/.test(letter)) return 0.28;
  return /[A-Zmw@%]/.test(letter) ? 0.68 : 0.52;
};

/** Breaks a text into lines of at most `limit` points. Words stay whole; Chinese breaks anywhere. */
export function linesOf(words: string, size: number, limit: number): { text: string; width: number }[] {
  return words.split('\n').flatMap((paragraph) => {
    const lines = [{ text: '', width: 0 }];
    for (const piece of paragraph.match(/[^\s\u2e80-\uffff]+\s*|./gu) ?? []) {
      const width = [...piece].reduce((sum, letter) => sum + widthOf(letter) * size, 0);
      const line = lines.at(-1)!;
      if (line.text && line.width + width > limit + 0.01) lines.push({ text: piece, width });
      else lines[lines.length - 1] = { text: line.text + piece, width: line.width + width };
    }
    return lines;
  });
}

function measureWords(view: View, width: number, mode: MeasureMode) {
  const { text, placeholder, numberOfLines } = view.props;
  const size = Number(typeOf(view, 'fontSize') ?? 14);
  const words = wordsOf(view) || String(text || placeholder || ' ');
  const lines = linesOf(words, size, mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width);
  const shown = numberOfLines ? Math.min(lines.length, Number(numberOfLines)) : lines.length;
  return {
    width:
      mode === MeasureMode.Exactly
        ? width
        : Math.min(width || Number.POSITIVE_INFINITY, Math.max(...lines.map((line) => line.width))),
    height: shown * Number(typeOf(view, 'lineHeight') ?? size * 1.2),
  };
}

// ── Views ─────────────────────────────────────────────────────────────────────────────────────────────────────

function build(view: View): Node {
  const node = Yoga.Node.create(config);
  style(node, view.props);
  if (isScroller(view)) node.setOverflow(Overflow.Scroll);
  if (view.name === 'RCTText' || isField(view))
    node.setMeasureFunc((width, mode) => measureWords(view, width, mode));
  else for (const [index, child] of view.children.entries()) node.insertChild(build(child), index);
  return node;
}

function read(view: View, node: Node): void {
  const { left: x, top: y, width, height } = node.getComputedLayout();
  const { frame } = view.own;
  if (frame.x !== x || frame.y !== y || frame.width !== width || frame.height !== height)
    view.own.frame = { x, y, width, height };
  for (let index = 0; index < node.getChildCount(); index++) read(view.children[index], node.getChild(index));
}

/** Calculates the layout, and sets each view's frame inside its parent. */
export function arrange(root: View, size: { width: number; height: number }): void {
  const node = build(root);
  node.setWidth(size.width);
  node.setHeight(size.height);
  node.calculateLayout(size.width, size.height, Direction.LTR);
  read(root, node);
  node.freeRecursive();
}
