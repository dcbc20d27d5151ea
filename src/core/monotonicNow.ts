/**
 * Milliseconds for short spans. They only ever run forwards: members and networks set the phone's clock, and a
 * message then would never fail, nor a call stop ringing. While a phone sleeps they may stand still.
 */
export const monotonicNow = (): number => performance.now();
