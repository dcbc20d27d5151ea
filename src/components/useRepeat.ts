import { useLatest } from './useLatest';
import { useTimer } from './useTimer';

/** Props for a `Tap` that repeats while it is held down, as a key does: every `pace` milliseconds. */
export function useRepeat(run: () => void, pace: number) {
  const timer = useTimer();
  const latest = useLatest(run);
  const again = () => {
    latest.current();
    timer.start(again, pace);
  };
  return { onPress: run, onLongPress: () => timer.start(again, pace), onPressOut: timer.stop };
}
