import { type CSSProperties, type ReactNode, useCallback, useId, useState } from 'react';
import { createPortal } from 'react-dom';
import { Style } from './theme';

const { scrollBar, windowWidth } = Style.Constants;

/** Older browsers can't tie an element to one in a list. They show the page's colour behind the scroll bar. */
const reachesBar = scrollBar > 0 && CSS.supports('position-anchor: --place');

const InList = ({ children }: { children: ReactNode }) => children;

/**
 * Browsers cut off what a list holds where its scroll bar begins. So the children are rendered twice: in the
 * list, and in a strip behind the scroll bar, which the browser itself moves when the list scrolls.
 */
function BehindBar({ children }: { children: ReactNode }) {
  const place = `--${useId()}`;
  const [page, setPage] = useState<HTMLElement | null>(null);
  const findPage = useCallback((view: HTMLElement | null) => {
    let list = view;
    while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
    const around = list?.parentElement;
    if (!around) return;
    around.style.overflow = 'clip'; // what has been scrolled away must not come out above the list
    setPage(around);
  }, []);
  const copy = (
    <div aria-hidden="true" style={{ ...behind, positionAnchor: place }}>
      <div style={whole}>{children}</div>
    </div>
  );
  return (
    <>
      <div ref={findPage} style={{ ...wide, anchorName: place }}>
        {children}
      </div>
      {page && createPortal(copy, page)}
    </>
  );
}

export const PageWide = reachesBar ? BehindBar : InList;

const wide: CSSProperties = {
  position: 'absolute',
  inset: `0 ${-scrollBar}px 0 0`,
  pointerEvents: 'none',
};
/** Twice the scroll bar's width: when the browser's zoom is made smaller, the bar takes more of the page. */
const behind: CSSProperties = {
  position: 'absolute',
  zIndex: -1,
  top: 'anchor(top)',
  right: 0,
  width: 2 * scrollBar,
  height: 'anchor-size(height)',
  overflow: 'hidden',
  pointerEvents: 'none',
};
const whole: CSSProperties = { position: 'absolute', inset: '0 0 0 auto', width: windowWidth };
