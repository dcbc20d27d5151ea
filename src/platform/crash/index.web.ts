import type { Crash } from './types';

export const crash: Crash = {
  onUncaught(handler) {
    // Browsers also send "error" events for harmless things, such as a ResizeObserver's loop: those events
    // have no `error`.
    window.addEventListener('error', ({ error }) => {
      if (error) handler(error);
    });
  },
  runningBundle: () => undefined,
};
