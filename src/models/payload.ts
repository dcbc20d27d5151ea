/**
 * A record as the service or another member's phone sent it. Nothing in it is certain: who reads a field checks
 * what depends on it.
 */
// biome-ignore lint/suspicious/noExplicitAny: typing each of some ninety payloads would promise what nobody keeps
export type Payload = Record<string, any>;
