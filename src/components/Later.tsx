import { type ReactNode, useEffect, useState } from 'react';
import { after } from '../utils/after';

interface Props {
  /** Milliseconds. */
  by: number;
  children: ReactNode;
}

/** For signs of waiting: what is over by then never shows them. */
export function Later({ by, children }: Props) {
  const [isTime, setTime] = useState(by === 0);
  useEffect(() => after(by, () => setTime(true)), [by]);
  return isTime && children;
}
