/**
 * Failures that the member is not shown are kept for the developers. The log itself is a service on top of the
 * database; it is installed here, so that every layer can write to it.
 */
let write: (line: string) => void = () => {};

export function installErrorLog(how: (line: string) => void): void {
  write = how;
}

export const told = (failure: unknown): string =>
  (failure instanceof Error ? failure.stack : undefined) ?? JSON.stringify(failure) ?? String(failure);

/** Never fails for its caller. */
export const logError = (label: string, failure?: unknown): void =>
  write(failure === undefined ? label : label + told(failure));
