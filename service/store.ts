import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { machineTime } from './clock';
import { emptyState, type State } from './state';

const saveAfter = 200;

/**
 * Positions of the world channel begin at the time of the start: they grow even if the file was lost, or if
 * the process ended before the newest ones were written.
 */
const atLeastNow = (position: number) => Math.max(position, Math.floor(machineTime() / 1000));

/** Ids come from outside: with a prototype, "constructor" would be a member, and "__proto__" a club. */
function withPlainTables(state: State): State {
  for (const table of Object.values(state))
    if (typeof table === 'object' && !Array.isArray(table)) Object.setPrototypeOf(table, null);
  return state;
}

/** Keeps the state and, when it has a file, writes it there soon after each change. */
export class Store {
  state: State;
  private timer?: ReturnType<typeof setTimeout>;

  /** No saved state could be loaded. */
  readonly isNew: boolean;

  constructor(private readonly file?: string) {
    const known = this.load();
    this.isNew = !known;
    this.state = withPlainTables({ ...emptyState(), ...known });
    this.state.worldNext = atLeastNow(this.state.worldNext);
  }

  /** Empties the state. Ids and positions go on, or clients would take new events for old ones. */
  clear(): void {
    const { url, lastId, worldNext } = this.state;
    this.state = withPlainTables({ ...emptyState(), url, lastId, worldNext });
  }

  /** Replaces the service's former address wherever the state contains it, so that saved links still work. */
  moveTo(url: string): void {
    const { url: before } = this.state;
    if (before && before !== url)
      this.state = withPlainTables(JSON.parse(JSON.stringify(this.state).replaceAll(before, url)));
    this.state.url = url;
  }

  /**
   * An id for anything but a member. Made of the time, so that it grows even if the file was lost or the
   * process ended before the last change was written.
   */
  newId(): number {
    this.state.lastId = Math.max(this.state.lastId + 1, machineTime());
    return this.state.lastId;
  }

  changed(): void {
    if (this.file) this.timer ??= setTimeout(() => this.save(), saveAfter);
  }

  save(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    if (!this.file) return;
    mkdirSync(dirname(this.file), { recursive: true });
    // Written beside and renamed: a process that ends in the middle leaves the old file whole.
    writeFileSync(`${this.file}.new`, JSON.stringify(this.state));
    renameSync(`${this.file}.new`, this.file);
  }

  private load(): State | undefined {
    if (!this.file || !existsSync(this.file)) return undefined;
    try {
      const state: State = JSON.parse(readFileSync(this.file, 'utf8'));
      if (state.format === emptyState().format) return state;
    } catch {
      // An unreadable file is treated like one of another format.
    }
    // The service starts with a new world; the old file stays beside it, in case somebody needs it.
    renameSync(this.file, `${this.file}.old`);
    return undefined;
  }
}
