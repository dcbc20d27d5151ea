import type { Crash } from './types';

export const crash: Crash = {
  onUncaught(handler) {
    window.addEventListener('error', ({ error }) => handler(error));
    window.addEventListener('unhandledrejection', ({ reason }) => handler(reason));
  },
  runningBundle: () => undefined,
};
