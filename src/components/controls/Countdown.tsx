import { type ReactNode, useEffect, useState } from 'react';
import { Text, type TextProps } from 'react-native';
import { clockText } from '../../utils/time/durations';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { useLatest } from '../useLatest';

interface Props extends Omit<TextProps, 'children'> {
  /** The end of the countdown in the service's time, in milliseconds. */
  until: number;
  onEnd?: () => void;
  /** Formats the seconds that are left; by default as a clock. */
  children?: (seconds: number) => ReactNode;
}

/** A countdown. Only this component renders with each tick, not its parent. */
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
