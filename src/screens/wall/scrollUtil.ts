const rest = 300;

let waiting: ReturnType<typeof setTimeout> | undefined;

/** Calls back when a list stops scrolling, whether it was moved by a finger, by momentum or by a wheel. */
export const scrollUtil = {
  scrollEndEvent(kind: 'onScroll' | 'onScrollEndDrag' | 'onMomentumScrollEnd', callback: () => void): void {
    if (kind === 'onMomentumScrollEnd' && !waiting) return;
    clearTimeout(waiting);
    const end = () => {
      waiting = undefined;
      callback();
    };
    if (kind === 'onMomentumScrollEnd') end();
    else waiting = setTimeout(end, rest);
  },
};
