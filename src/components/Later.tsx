import { type ReactNode, useEffect, useState } from 'react';

interface Props {
  /** Milliseconds. */
  by: number;
  children: ReactNode;
}

/** For signs of waiting: what is over by then never shows them. */
export function Later({ by, children }: Props) {
  const [isTime, setTime] = useState(by === 0);
  useEffect(() => {
    const timer = setTimeout(() => setTime(true), by);
    return () => clearTimeout(timer);
  }, [by]);
  return isTime && children;
}
