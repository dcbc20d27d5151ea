import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { machineTime } from './clock';
import { emptyState, type State } from './state';

const saveAfter = 200;

/**
 * Positions of the world channel begin at the time of the start: they grow even if the file was lost, or if the
 * process ended before the newest ones were written.
 */
const neverBack = (position: number) => Math.max(position, Math.floor(machineTime() / 1000));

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

  /** The seeded world again. Ids and positions go on, or clients would take new events for old ones. */
  reset(): void {
    const { lastId, worldNext } = this.state;
    this.state = this.seeded({ lastId, worldNext });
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
    const state: State = { ...emptyState(), ...JSON.parse(text) };
    state.worldNext = neverBack(state.worldNext);
    return state;
  }

  private seeded({ lastId, worldNext } = { lastId: 0, worldNext: 0 }): State {
    const state = { ...emptyState(), lastId, worldNext: neverBack(worldNext) };
    this.seed(state);
    return state;
  }
}
