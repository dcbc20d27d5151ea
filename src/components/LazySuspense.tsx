import { type ReactNode, Suspense, useEffect, useReducer } from 'react';

const pause = 100;

/**
 * `Suspense` for code that is loaded when it is first shown. React renders such content last, and starts over
 * after any other update. In a browser, the progress line of a playing film updates with each frame, and
 * content beside the film would never appear. So this boundary updates itself every 100 ms while it waits:
 * React renders that update at once, and the content with it if its code has loaded.
 */
export function LazySuspense({ fallback, children }: { fallback: ReactNode; children: ReactNode }) {
  const [, rerender] = useReducer((tries: number) => tries + 1, 0);
  return <Suspense fallback={<Fallback again={rerender}>{fallback}</Fallback>}>{children}</Suspense>;
}

function Fallback({ again, children }: { again: () => void; children: ReactNode }) {
  useEffect(() => {
    const timer = setInterval(again, pause);
    return () => clearInterval(timer);
  }, [again]);
  return children;
}
