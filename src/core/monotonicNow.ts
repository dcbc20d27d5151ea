/**
 * Milliseconds, for measuring short spans. They only ever run forwards. `Date.now()` doesn't: members and
 * networks set the phone's clock, and a message then would never fail, nor a call stop ringing. While a phone
 * sleeps, this clock may stand still.
 */
export const monotonicNow = (): number => performance.now();
