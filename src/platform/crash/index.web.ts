import type { Crash } from './types';

export const crash: Crash = {
  onUncaught(handler) {
    // A page also reports harmless things this way, such as a layout that took two rounds: those carry no error.
    window.addEventListener('error', ({ error }) => {
      if (error) handler(error);
    });
  },
  runningBundle: () => undefined,
};
