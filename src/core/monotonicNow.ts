/**
 * Milliseconds of a clock that only runs forwards, for measuring short times. `Date.now()` jumps when a
 * member or the network sets the phone's clock: a call might then ring for hours. While a phone sleeps, this
 * clock may stand still.
 */
export const monotonicNow = (): number => performance.now();
