/**
 * Failures that the member is not shown are kept for the developers. The log itself is a service on top of the
 * database; it is installed here, so that the layers below can write to it.
 */
const early: string[] = [];
let write: (line: string) => unknown = (line) => early.push(line);

export function installErrorLog(how: typeof write): void {
  write = how;
  early.splice(0).forEach(how);
}

/** Settles when the line is kept, and never fails. */
export const logError = async (line: string): Promise<void> => void (await write(line));
