import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { machineTime } from './clock';
import { emptyState, type State } from './state';

const saveAfter = 200;

/**
 * At each start, positions of the world channel continue at the current time in seconds. So they never
 * repeat, even if the newest ones weren't saved.
 */
const atLeastNow = (position: number) => Math.max(position, Math.floor(machineTime() / 1000));

/** Removes the prototypes: with them, a request for the member "constructor" would find one. */
function withPlainTables(state: State): State {
  for (const table of Object.values(state))
    if (typeof table === 'object' && !Array.isArray(table)) Object.setPrototypeOf(table, null);
  return state;
}

/** Holds the state. If there is a file, it is saved there soon after each change. */
export class Store {
  state: State;
  private timer?: ReturnType<typeof setTimeout>;

  /** Whether the state is empty, because no saved one could be loaded. */
  readonly isNew: boolean;

  constructor(private readonly file?: string) {
    const known = this.load();
    this.isNew = !known;
    this.state = withPlainTables({ ...emptyState(), ...known });
    this.state.worldNext = atLeastNow(this.state.worldNext);
  }

  /** Empties the state. Ids and positions continue, because clients would ignore events with known ones. */
  clear(): void {
    const { url, lastId, worldNext } = this.state;
    this.state = withPlainTables({ ...emptyState(), url, lastId, worldNext });
  }

  /** Replaces the service's former address everywhere in the state, so that saved links still work. */
  moveTo(url: string): void {
    const { url: before } = this.state;
    if (before && before !== url)
      this.state = withPlainTables(JSON.parse(JSON.stringify(this.state).replaceAll(before, url)));
    this.state.url = url;
  }

  /**
   * Returns a new id for anything but a member. It is made of the time, so that it never repeats, even if the
   * newest ids weren't saved.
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
    // The state goes to a new file, which then replaces the old one. The old file survives a crash meanwhile.
    writeFileSync(`${this.file}.new`, JSON.stringify(this.state));
    renameSync(`${this.file}.new`, this.file);
  }

  private load(): State | undefined {
    if (!this.file || !existsSync(this.file)) return undefined;
    try {
      const state: State = JSON.parse(readFileSync(this.file, 'utf8'));
      if (state.format === emptyState().format) return state;
    } catch {
      // An unreadable file is renamed below, like a file of an older format.
    }
    // The service starts with new data. The old file is renamed, in case somebody needs it.
    renameSync(this.file, `${this.file}.old`);
    return undefined;
  }
}
