/** An id that nobody else has: a random UUID. */
export type RandomId = () => string;

/** The SHA-256 digest of a text or a file's bytes, in lower-case hexadecimal. */
export type Sha256 = (content: string | Uint8Array<ArrayBuffer>) => Promise<string>;
