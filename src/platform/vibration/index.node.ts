/** How often and how long a test's phone has vibrated. */
export const vibrations: number[] = [];

export const vibration = {
  vibrate: (ms: number) => void vibrations.push(ms),
  pattern: (times: number[]) => void vibrations.push(...times),
  stop() {},
};
