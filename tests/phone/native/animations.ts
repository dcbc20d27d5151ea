import type { Props } from './views';
import type { Window } from './window';

/** A node of React Native's native animations. Which fields it has depends on `type`. */
interface Config {
  type: string;
  value: number;
  offset: number;
  input: number[];
  modulus: number;
  inputRange: number[];
  outputRange: (number | string)[];
  extrapolateLeft: string;
  extrapolateRight: string;
  props: Record<string, number>;
  style: Record<string, number>;
  transforms: { type: 'animated' | 'static'; property: string; nodeTag: number; value: unknown }[];
}

interface Animation {
  type: 'frames' | 'spring' | 'decay';
  frames: number[];
  toValue: number;
  iterations: number;
}

interface Run {
  node: number;
  from: number;
  to: number;
  began: number;
  length: number;
  timer?: ReturnType<typeof setTimeout>;
  onEnd(result: { finished: boolean; value: number; offset: number }): void;
}

const frame = 1000 / 60;
/** The length of springs and decays in milliseconds: long enough for a test to see them halfway. */
const defaultLength = 300;

/**
 * The native module of animations that run without JavaScript. There is no timer for frames: a value is
 * calculated when it is read.
 */
export function animations(window: Window, tell: (event: string, payload: object) => void) {
  const nodes = new Map<number, Config>();
  const runs = new Map<number, Run>();
  const listenedTo = new Set<number>();

  const read = (tag: number): unknown => {
    const node = nodes.get(tag);
    if (!node) throw new Error(`No animated node ${tag}`);
    const numbers = () => node.input.map((input) => Number(read(input)));
    switch (node.type) {
      case 'value': {
        const run = [...runs.values()].find((one) => one.node === tag);
        const done = run ? Math.min(1, (Date.now() - run.began) / run.length) : 1;
        return (run ? run.from + (run.to - run.from) * done : node.value) + node.offset;
      }
      case 'interpolation':
        return interpolate(node, Number(read(parents.get(tag)!)));
      case 'addition':
        return numbers().reduce((a, b) => a + b);
      case 'subtraction':
        return numbers().reduce((a, b) => a - b);
      case 'multiplication':
        return numbers().reduce((a, b) => a * b);
      case 'division':
        return numbers().reduce((a, b) => a / b);
      case 'transform':
        return node.transforms.map(({ type, property, nodeTag, value }) => ({
          [property]: type === 'animated' ? read(nodeTag) : value,
        }));
      case 'style':
        return readAll(node.style);
      case 'props': {
        const { style, ...props } = readAll(node.props);
        return { ...props, ...(style as Props) };
      }
      default:
        throw new Error(`The phone can't animate "${node.type}" yet`);
    }
  };
  const readAll = (tags: Record<string, number>): Props =>
    Object.fromEntries(Object.entries(tags).map(([name, tag]) => [name, read(tag)]));
  /** The parent of each node, by tag: an interpolation's config doesn't name its input. */
  const parents = new Map<number, number>();

  const change = (tag: number, fields: Partial<Config>) => {
    Object.assign(nodes.get(tag)!, fields);
    if (listenedTo.has(tag)) tell('onAnimatedValueUpdate', { tag, value: read(tag) });
  };
  const end = (id: number, finished: boolean) => {
    const run = runs.get(id);
    if (!run) return;
    const node = nodes.get(run.node)!;
    const value = finished ? run.to : Number(read(run.node)) - node.offset;
    clearTimeout(run.timer);
    runs.delete(id);
    change(run.node, { value });
    run.onEnd({ finished, value, offset: node.offset });
  };

  return {
    startOperationBatch() {},
    finishOperationBatch() {},
    createAnimatedNode: (tag: number, config: Config) => void nodes.set(tag, { ...config }),
    updateAnimatedNodeConfig: (tag: number, config: Config) => void nodes.set(tag, { ...config }),
    dropAnimatedNode: (tag: number) => void nodes.delete(tag),
    connectAnimatedNodes: (parent: number, child: number) => void parents.set(child, parent),
    disconnectAnimatedNodes() {},
    connectAnimatedNodeToView: (tag: number, view: number) =>
      void window.moving.set(view, () => (nodes.has(tag) ? (read(tag) as Props) : {})),
    disconnectAnimatedNodeFromView: (_tag: number, view: number) => void window.moving.delete(view),
    restoreDefaultValues() {},
    getValue: (tag: number, answer: (value: unknown) => void) => answer(read(tag)),
    setAnimatedNodeValue: (tag: number, value: number) => change(tag, { value }),
    setAnimatedNodeOffset: (tag: number, offset: number) => change(tag, { offset }),
    flattenAnimatedNodeOffset(tag: number) {
      const { value, offset } = nodes.get(tag)!;
      change(tag, { value: value + offset, offset: 0 });
    },
    extractAnimatedNodeOffset(tag: number) {
      const { value, offset } = nodes.get(tag)!;
      change(tag, { value: 0, offset: value + offset });
    },
    startListeningToAnimatedNodeValue: (tag: number) => void listenedTo.add(tag),
    stopListeningToAnimatedNodeValue: (tag: number) => void listenedTo.delete(tag),
    startAnimatingNode(
      id: number,
      node: number,
      { type, frames, toValue, iterations }: Animation,
      onEnd: Run['onEnd'],
    ) {
      const { value } = nodes.get(node)!;
      const once = type === 'frames' ? frames.length * frame : defaultLength;
      const length = once * Math.abs(iterations || 1);
      const run: Run = { node, from: value, to: toValue ?? value, began: Date.now(), length, onEnd };
      if (iterations !== -1) run.timer = setTimeout(() => end(id, true), length);
      runs.set(id, run);
    },
    stopAnimation: (id: number) => end(id, false),
    addAnimatedEventToView() {},
    removeAnimatedEventFromView() {},
    addListener() {},
    removeListeners() {},
  };
}

function interpolate({ inputRange, outputRange, extrapolateLeft, extrapolateRight }: Config, input: number) {
  const last = inputRange.length - 2;
  const after = inputRange.findIndex((edge) => edge > input) - 1;
  const index = input < inputRange[0] ? 0 : after < 0 ? last : Math.min(after, last);
  const [low, high] = [inputRange[index], inputRange[index + 1]];
  const clamped = input < low ? extrapolateLeft === 'clamp' : input > high && extrapolateRight === 'clamp';
  const part = high === low ? 1 : (input - low) / (high - low);
  const done = clamped ? Math.min(1, Math.max(0, part)) : part;
  const [from, to] = [outputRange[index], outputRange[index + 1]];
  if (typeof from === 'number' && typeof to === 'number') return from + (to - from) * done;
  return done < 0.5 ? from : to; // angles and colours jump halfway
}
