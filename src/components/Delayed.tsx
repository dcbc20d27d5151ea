import { type ReactNode, useEffect, useState } from 'react';
import { after } from '../utils/after';

interface Props {
  /** The delay in milliseconds. */
  by: number;
  children: ReactNode;
}

/** Renders its children after a while: for spinners, which a short wait should never show. */
export function Delayed({ by, children }: Props) {
  const [isTime, setTime] = useState(by === 0);
  useEffect(() => after(by, () => setTime(true)), [by]);
  return isTime && children;
}
