/**
 * A record as the service or another member's phone sent it. Any field may be missing or of another type:
 * check what you read.
 */
// biome-ignore lint/suspicious/noExplicitAny: typing each of some ninety payloads would promise what nobody keeps
export type Payload = Record<string, any>;
