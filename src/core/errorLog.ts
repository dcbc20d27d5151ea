/** Lines that were logged before `installErrorLog` was called. It then writes them to the log. */
const early: string[] = [];
let write: (line: string) => unknown = (line) => early.push(line);

export function installErrorLog(how: typeof write): void {
  write = how;
  early.splice(0).forEach(how);
}

export const describeError = (failure: unknown): string =>
  (failure instanceof Error ? failure.stack : undefined) ?? JSON.stringify(failure) ?? String(failure);

/** Writes a line to the error log. Resolves when the line has been written, and never rejects. */
export const logError = async (label: string, failure?: unknown): Promise<void> =>
  void (await write(failure === undefined ? label : label + describeError(failure)));
