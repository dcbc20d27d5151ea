import { type ReactNode, Suspense, useEffect, useReducer } from 'react';

const pause = 100;

/**
 * `Suspense` for what is loaded when it is first shown. React draws what it waited for with the least haste, and
 * begins anew whenever anything else is drawn meanwhile. In a browser the line below a film grows with each frame:
 * beside one, the page would never come. Asked for again from outside, it is drawn in one go.
 */
export function Awaited({ fallback, children }: { fallback: ReactNode; children: ReactNode }) {
  const [, again] = useReducer((tries: number) => tries + 1, 0);
  return <Suspense fallback={<Meanwhile again={again}>{fallback}</Meanwhile>}>{children}</Suspense>;
}

function Meanwhile({ again, children }: { again: () => void; children: ReactNode }) {
  useEffect(() => {
    const timer = setInterval(again, pause);
    return () => clearInterval(timer);
  }, [again]);
  return children;
}
