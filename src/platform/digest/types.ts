/** An id that nobody else has: a random UUID. */
export type RandomId = () => string;

/** The SHA-256 digest of a text, in lower-case hexadecimal. */
export type Sha256 = (text: string) => Promise<string>;
