import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { machineTime } from './clock';
import { emptyState, type State } from './state';

const saveAfter = 200;

/** Keeps the state and, when it has a file, writes it there soon after each change. */
export class Store {
  state: State;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly seed: (state: State) => void,
    private readonly file?: string,
  ) {
    this.state = this.load() ?? this.seeded();
  }

  /** The seeded world again. Ids go on from where they were, or clients would take new events for old ones. */
  reset(): void {
    this.state = this.seeded(this.state.lastId);
    this.changed();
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
    if (!this.file) return undefined;
    let text: string;
    try {
      text = readFileSync(this.file, 'utf8');
    } catch {
      return undefined;
    }
    return { ...emptyState(), ...JSON.parse(text) };
  }

  private seeded(lastId = 0): State {
    const state = { ...emptyState(), lastId };
    this.seed(state);
    return state;
  }
}
