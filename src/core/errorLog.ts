/**
 * Failures that the member is not shown are kept for the developers. The log itself is a service on top of the
 * database; it is installed here, so that the layers below can write to it.
 */
let write: (line: string) => void = () => {};

export function installErrorLog(how: (line: string) => void): void {
  write = how;
}

export const logError = (line: string): void => write(line);
