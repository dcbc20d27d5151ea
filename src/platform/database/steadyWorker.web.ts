import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';

const pause = 1000;
const { Worker } = globalThis;

/**
 * SQLite's library begins its worker once and for all, and never hears that the worker's file did not come: whoever
 * asked for the database would wait for ever. This worker tries again, and then hands over what it was told meanwhile.
 */
class SteadyWorker extends Worker {
  private instead: Worker | undefined;
  /** Until its first answer. */
  private told: unknown[] | undefined = [];

  constructor(private readonly address: string | URL) {
    super(address);
    this.addEventListener('message', () => {
      this.told = undefined;
    });
    this.addEventListener('error', this.again);
  }

  override postMessage(message: unknown): void {
    this.told?.push(message);
    if (this.instead) this.instead.postMessage(message);
    else super.postMessage(message);
  }

  private again = async (): Promise<void> => {
    if (!this.told) return;
    await codeUpdate.restartIfReplaced();
    await sleep(pause);
    this.instead = new Worker(this.address);
    this.instead.onmessage = ({ data }) => this.dispatchEvent(new MessageEvent('message', { data }));
    this.instead.onerror = this.again;
    for (const message of this.told) this.instead.postMessage(message);
  };
}

globalThis.Worker = SteadyWorker;
