import { useEffect, useState } from 'react';

/** A timeout that is cleared when the component unmounts. Each call of `start` cancels the timeout before. */
export function useTimer() {
  const [timer] = useState(() => {
    let current: ReturnType<typeof setTimeout> | undefined;
    const stop = () => clearTimeout(current);
    return {
      stop,
      start(run: () => void, ms: number): void {
        stop();
        current = setTimeout(run, ms);
      },
    };
  });
  useEffect(() => timer.stop, [timer]);
  return timer;
}
