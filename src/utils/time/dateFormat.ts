import { monotonicNow } from '../../core/monotonicNow';
import { sleep } from '../../core/sleep';

let lastInputTime = 0;

export const dateFormat = {
  /** Months count from 1. */
  getMonthMaxDays: (year: number, month: number): number => new Date(year, month, 0).getDate(),

  sleep,

  /** For typed input: resolves after `ms` if no later call has come meanwhile, and otherwise never. */
  runLeastLimit(ms: number): Promise<void> {
    const called = monotonicNow();
    lastInputTime = called;
    return new Promise((resolve) => {
      // Two events of one keystroke, a few milliseconds apart, must not cancel each other.
      setTimeout(() => lastInputTime - called < 10 && resolve(), ms);
    });
  },
};
