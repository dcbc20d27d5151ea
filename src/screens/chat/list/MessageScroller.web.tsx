import {
  type CSSProperties,
  memo,
  type ReactElement,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { W } from '../../../components/theme';
import { type Block, blocksOf } from './blocks';
import { Sight } from './Sight';
import type { ScrollerProps } from './scroller';

/** A row's height until somebody has seen it. */
const usualHeight = 72;

/**
 * In browsers: a column that begins at its bottom. The browser itself then holds the place of what is looked at, and
 * keys, wheel and reading order are those of any other page. Blocks far from the window are put away.
 */
export function MessageScroller<Row extends { id: string }>(props: ScrollerProps<Row>) {
  const { rows, draw, label, header, onOlder, within, locked, ref } = props;
  const frame = useRef<HTMLDivElement>(null);
  const [sight] = useState(() => new Sight());
  const cut = useRef<Block<Row>[]>([]);
  const blocks = useMemo(() => {
    cut.current = blocksOf(rows, cut.current);
    return cut.current;
  }, [rows]);

  const look = () => {
    const node = frame.current!;
    sight.look(node);
    const above = node.scrollHeight - node.clientHeight + node.scrollTop;
    if (above < node.clientHeight * within) onOlder?.();
  };
  useLayoutEffect(look);

  useImperativeHandle(ref, () => {
    const jump = (to: (node: HTMLElement) => number) => {
      const go = () => {
        frame.current!.scrollTop = to(frame.current!);
        look();
      };
      go();
      queueMicrotask(go); // what has now been drawn may be higher than it was thought to be
    };
    return { toNewest: () => jump(() => 0), toOldest: () => jump((node) => -node.scrollHeight) };
  });

  return (
    <div
      ref={frame}
      role="list"
      aria-label={label}
      onScroll={look}
      style={locked ? { ...column, overflowY: 'hidden' } : column}
    >
      <div style={content}>
        {header}
        {blocks.map((block) => (
          <BlockView key={block.key} block={block} draw={draw as DrawAny} sight={sight} />
        ))}
      </div>
    </div>
  );
}

type DrawAny = (row: { id: string }) => ReactElement;

const BlockView = memo(
  ({ block, draw, sight }: { block: Block<{ id: string }>; draw: DrawAny; sight: Sight }) => {
    const node = useRef<HTMLDivElement>(null);
    const height = useRef(0);
    const [isNear, setNear] = useState(false);
    useLayoutEffect(
      () =>
        sight.watch(node.current!, (near) => {
          if (!near) height.current = node.current!.offsetHeight;
          setNear(near);
        }),
      [sight],
    );
    return isNear ? (
      <div ref={node}>{block.rows.map(draw)}</div>
    ) : (
      <div ref={node} style={{ height: height.current || block.rows.length * usualHeight }} />
    );
  },
);

const column: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  minHeight: 0,
  overflowX: 'hidden',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
};
const content: CSSProperties = { flexShrink: 0, padding: `${10 * W}px 0` };
