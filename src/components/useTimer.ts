import { useEffect, useState } from 'react';

/** Something that a component does later. Each start takes the place of the one before; it goes with the component. */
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
