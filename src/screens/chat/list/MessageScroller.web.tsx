import {
  type CSSProperties,
  type KeyboardEvent,
  memo,
  type ReactElement,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { whenIdle } from '../../../utils/whenIdle';
import { type Block, blocksOf } from './blocks';
import type { ScrollerProps } from './scroller';
import { VisibilityTracker } from './VisibilityTracker';

/**
 * Messages stay rendered up to this distance from the visible area, which is more than a quick swipe scrolls.
 */
const renderDistance = 3000;
/** The assumed height of a row that has never been rendered. */
const assumedRowHeight = 84;

/**
 * The message list in browsers: a reversed column, which starts at its bottom. The browser itself keeps the
 * scroll position when messages are added, and keys, wheel and reading order work as on any other page.
 * Blocks of messages far from the visible area are unmounted.
 */
export function MessageScroller<Row extends { id: string }>(props: ScrollerProps<Row>) {
  const { rows, draw, label, header, onOlder, within, locked, ref } = props;
  const frame = useRef<HTMLDivElement>(null);
  const above = useRef<HTMLDivElement>(null);
  const [sight] = useState(() => new VisibilityTracker());
  const cut = useRef<Block<Row>[]>([]);
  const blocks = useMemo(() => {
    cut.current = blocksOf(rows, cut.current);
    return cut.current;
  }, [rows]);

  const look = () => {
    const node = frame.current!;
    sight.look(node);
    if (!sight.reach) return;
    const left = node.scrollHeight - node.clientHeight + node.scrollTop;
    if (left < node.clientHeight * within) onOlder?.();
  };
  useLayoutEffect(look);

  const latest = useLatest(look);
  const isThere = rows.length > 0;
  useEffect(() => {
    if (!isThere) return;
    // Render the visible messages first, and the rest once the page is idle.
    return whenIdle(() => {
      sight.reach = renderDistance;
      latest.current();
    });
  }, [sight, isThere]);

  useImperativeHandle(ref, () => {
    const jump = (to: (node: HTMLElement) => number) => {
      const go = () => {
        if (!frame.current) return;
        frame.current.scrollTop = to(frame.current);
        look();
      };
      go();
      queueMicrotask(go); // scroll again: newly rendered messages may be taller than assumed
    };
    const oldest = (node: HTMLElement) => node.clientHeight + above.current!.offsetHeight - node.scrollHeight;
    return { toNewest: () => jump(() => 0), toOldest: () => jump(oldest) };
  });

  return (
    <div
      ref={frame}
      role="list"
      aria-label={label}
      aria-live="polite"
      // The Tab key reaches the list as a whole. Arrow keys then move between the messages.
      tabIndex={0}
      onKeyDown={stepByArrows}
      onScroll={look}
      style={locked ? { ...column, overflowY: 'hidden' } : column}
    >
      <div style={content}>
        <div ref={above} style={notAnchored}>
          {header}
        </div>
        {blocks.map((block, at) => (
          <BlockView
            key={block.key}
            block={block}
            isNewest={at === blocks.length - 1}
            draw={draw as DrawAny}
            sight={sight}
          />
        ))}
      </div>
    </div>
  );
}

type DrawAny = (row: { id: string }) => ReactElement;

interface BlockProps {
  block: Block<{ id: string }>;
  isNewest: boolean;
  draw: DrawAny;
  sight: VisibilityTracker;
}

const BlockView = memo(({ block, isNewest, draw, sight }: BlockProps) => {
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
  // If this block of messages is less tall than assumed, the next block may have come into view.
  useLayoutEffect(() => {
    if (isNear) sight.lookAgain();
  }, [sight, isNear]);
  // Take the controls inside messages out of the Tab order: nobody wants to tab through a hundred messages.
  useLayoutEffect(() => {
    for (const control of controlsIn(node.current!)) control.tabIndex = -1;
  });
  // Screen readers announce new messages, but not old ones that are scrolled into view.
  return isNear ? (
    <div ref={node} aria-live={isNewest ? undefined : 'off'}>
      {block.rows.map(draw)}
    </div>
  ) : (
    <div ref={node} style={{ height: height.current || block.rows.length * assumedRowHeight }} />
  );
});

const controlsIn = (node: HTMLElement) => [...node.querySelectorAll<HTMLElement>('[tabindex]')];

/**
 * Moves the focus between the controls of the messages with the arrow keys, starting at the lowest visible
 * one.
 */
function stepByArrows(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  if (!step || event.altKey || event.ctrlKey || event.metaKey) return;
  const frame = event.currentTarget;
  const controls = controlsIn(frame);
  const at = controls.indexOf(document.activeElement as HTMLElement);
  const foot = frame.getBoundingClientRect().bottom;
  const next =
    at < 0
      ? controls.findLast((control) => control.getBoundingClientRect().bottom <= foot)
      : controls[at + step];
  if (!next) return;
  event.preventDefault();
  next.focus();
}

const column: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  minHeight: 0,
  overflowX: 'hidden',
  overflowY: 'auto',
  scrollbarGutter: 'stable',
  overscrollBehavior: 'contain',
};
/** Excludes the header from the browser's scroll anchoring, which is to follow the messages. */
const notAnchored = { overflowAnchor: 'none' } as const;
const content: CSSProperties = { flexShrink: 0, padding: `${10 * W}px 0` };
