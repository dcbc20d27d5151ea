import { useLatest } from './useLatest';
import { useTimer } from './useTimer';

/** For a `Tap` that goes on for as long as it is held down, as a key does: once in `pace` milliseconds. */
export function useRepeat(run: () => void, pace: number) {
  const timer = useTimer();
  const latest = useLatest(run);
  const again = () => {
    latest.current();
    timer.start(again, pace);
  };
  return { onPress: run, onLongPress: () => timer.start(again, pace), onPressOut: timer.stop };
}
