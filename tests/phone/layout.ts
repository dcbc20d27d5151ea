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

/** By the name of a prop: how it changes the style of a view's node. */
type Setters = Record<string, (node: Node, value: never) => void>;

const lengths: Setters = {
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  flexBasis: (node, value) => node.setFlexBasis(value),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
};
for (const [name, edge] of Object.entries(edges)) {
  lengths[name.toLowerCase() || 'inset'] = (node, value) => node.setPosition(edge, value);
  lengths[`margin${name}`] = (node, value) => node.setMargin(edge, value);
  lengths[`padding${name}`] = (node, value) => node.setPadding(edge, value);
  lengths[`border${name}Width`] = (node, value) => node.setBorder(edge, value);
}
const others: Setters = {
  flex: (node, value) => node.setFlex(Number(value)),
  flexGrow: (node, value) => node.setFlexGrow(Number(value)),
  flexShrink: (node, value) => node.setFlexShrink(Number(value)),
  aspectRatio: (node, value) => node.setAspectRatio(Number(value)),
  flexDirection: (node, value) => node.setFlexDirection(directions[value]),
  alignItems: (node, value) => node.setAlignItems(aligns[value]),
  alignSelf: (node, value) => node.setAlignSelf(aligns[value]),
  alignContent: (node, value) => node.setAlignContent(aligns[value]),
  justifyContent: (node, value) => node.setJustifyContent(justifies[value]),
  position: (node, value) => value === 'absolute' && node.setPositionType(PositionType.Absolute),
  display: (node, value) => value === 'none' && node.setDisplay(Display.None),
  flexWrap: (node, value) => value === 'wrap' && node.setFlexWrap(Wrap.Wrap),
  overflow: (node, value) => value === 'hidden' && node.setOverflow(Overflow.Hidden),
};

/** Whether a value is a length as both React Native and Yoga write it. Animated values, for example, are none. */
const isLength = (value: unknown) =>
  typeof value === 'number' || value === 'auto' || (typeof value === 'string' && value.endsWith('%'));

function style(node: Node, props: Props): void {
  for (const [name, value] of Object.entries(props)) {
    if (isLength(value)) lengths[name]?.(node, value as never);
    if (value != null) others[name]?.(node, value as never);
  }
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

/** Whether a view has a size by its words. What is inside it then has no place of its own. */
const isMeasured = (view: View) => view.name === 'RCTText' || isField(view);

function newNode(view: View): Node {
  const node = Yoga.Node.create(config);
  const { own } = view;
  if (isMeasured(view)) node.setMeasureFunc((width, mode) => measureWords(own.arranged!, width, mode));
  return node;
}

/** The node whose style is copied to others. */
const pattern = Yoga.Node.create(config);

/**
 * Brings the node of a view up to date, with all nodes inside it. React Native's renderer doesn't change views,
 * it replaces them: a view that is the same object as at the last layout is unchanged, and so is all inside it.
 */
function update(view: View): Node {
  const { own } = view;
  const before = own.arranged;
  own.node ??= newNode(view);
  if (before === view) return own.node;
  own.arranged = view;
  if (before?.props !== view.props) {
    pattern.reset();
    style(pattern, view.props);
    if (isScroller(view)) pattern.setOverflow(Overflow.Scroll);
    own.node.copyStyle(pattern);
  }
  if (isMeasured(view)) own.node.markDirty();
  else updateChildren(own.node, before?.children ?? [], view.children);
  return own.node;
}

function updateChildren(node: Node, before: View[], now: View[]): void {
  let same = 0;
  while (same < now.length && before[same]?.own === now[same].own) update(now[same++]);
  const replaced = before.slice(same);
  for (const { own } of replaced) node.removeChild(own.node!);
  for (let index = same; index < now.length; index++) node.insertChild(update(now[index]), index);
  const owns = new Set(now.map(({ own }) => own));
  for (const view of replaced) if (!owns.has(view.own)) free(view);
}

function free({ own, children }: View): void {
  for (const child of children) free(child);
  own.node?.free();
  own.node = own.arranged = undefined;
}

/** Sets the frames of a view and of those inside it, as far as they have been calculated again. */
function read(view: View): void {
  const { own } = view;
  if (!own.node?.hasNewLayout()) return;
  own.node.markLayoutSeen();
  const { left: x, top: y, width, height } = own.node.getComputedLayout();
  const { frame } = own;
  if (frame.x !== x || frame.y !== y || frame.width !== width || frame.height !== height)
    own.frame = { x, y, width, height };
  for (const child of view.children) read(child);
}

/** Calculates the layout of a window, and sets each view's frame inside its parent. */
export function arrange(window: View): void {
  update(window).calculateLayout(undefined, undefined, Direction.LTR);
  read(window);
}
