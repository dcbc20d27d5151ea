/**
 * A record as the service or another member's phone sent it. Any field may be missing or of another type:
 * check what you read.
 */
// biome-ignore lint/suspicious/noExplicitAny: nobody guarantees the types of a payload's fields
export type Payload = Record<string, any>;
