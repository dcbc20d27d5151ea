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
import { Sight } from './Sight';
import type { ScrollerProps } from './scroller';

/** So far beyond the window messages stay drawn: further than anybody scrolls in a moment. */
const beyond = 3000;
/** A row's height until somebody has seen it. */
const usualHeight = 84;

/**
 * In browsers: a column that begins at its bottom. The browser itself then holds the place of what is looked at, and
 * keys, wheel and reading order are those of any other page. Blocks far from the window are put away.
 */
export function MessageScroller<Row extends { id: string }>(props: ScrollerProps<Row>) {
  const { rows, draw, label, header, onOlder, within, locked, ref } = props;
  const frame = useRef<HTMLDivElement>(null);
  const above = useRef<HTMLDivElement>(null);
  const [sight] = useState(() => new Sight());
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
    // First what can be seen; the rest once that is on the screen, and the page has nothing else to do.
    return whenIdle(() => {
      sight.reach = beyond;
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
      queueMicrotask(go); // what has now been drawn may be higher than it was thought to be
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
      // One stop for the Tab key; arrows lead on from there.
      tabIndex={0}
      onKeyDown={stepByArrows}
      onScroll={look}
      style={locked ? { ...column, overflowY: 'hidden' } : column}
    >
      <div style={content}>
        <div ref={above} style={notHeld}>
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
  sight: Sight;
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
  // Lower than it was thought to be, it leaves room for the next one.
  useLayoutEffect(() => {
    if (isNear) sight.lookAgain();
  }, [sight, isNear]);
  // Whoever comes with the Tab key wants to pass a hundred messages, not to visit each.
  useLayoutEffect(() => {
    for (const control of controlsIn(node.current!)) control.tabIndex = -1;
  });
  // Screen readers tell of new messages, and are silent about old ones that come into sight.
  return isNear ? (
    <div ref={node} aria-live={isNewest ? undefined : 'off'}>
      {block.rows.map(draw)}
    </div>
  ) : (
    <div ref={node} style={{ height: height.current || block.rows.length * usualHeight }} />
  );
});

const controlsIn = (node: HTMLElement) => [...node.querySelectorAll<HTMLElement>('[tabindex]')];

/** Up and down lead from one thing that can be done to the next, beginning with the lowest on the screen. */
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
  overscrollBehavior: 'contain',
};
/** The browser holds the place of messages, not of what stands above them. */
const notHeld = { overflowAnchor: 'none' } as const;
const content: CSSProperties = { flexShrink: 0, padding: `${10 * W}px 0` };
