import { type ReactNode, useEffect, useState } from 'react';
import { Text, type TextProps } from 'react-native';
import { clockText } from '../../utils/time/durations';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { useLatest } from '../useLatest';

interface Props extends Omit<TextProps, 'children'> {
  /** The service's time at which it ends, in milliseconds. */
  until: number;
  onEnd?: () => void;
  /** Another way to tell the seconds that are left. */
  children?: (seconds: number) => ReactNode;
}

/** Ticks by itself: what stands around it isn't drawn again. */
export function Countdown({ until, onEnd, children = clockText, ...rest }: Props) {
  const secondsLeft = () => Math.max(0, Math.ceil((until - TimeUtils.now()) / 1000));
  const [left, setLeft] = useState(secondsLeft);
  const end = useLatest(onEnd);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the time is read anew at each tick
  useEffect(() => {
    setLeft(secondsLeft());
    if (!secondsLeft()) return;
    const timer = setInterval(() => {
      setLeft(secondsLeft());
      if (secondsLeft()) return;
      clearInterval(timer);
      end.current?.();
    }, 1000);
    return () => clearInterval(timer);
  }, [until]);

  return (
    <Text role="timer" {...rest}>
      {children(left)}
    </Text>
  );
}
