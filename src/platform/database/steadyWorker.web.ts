import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';

const pause = 1000;
const { Worker } = globalThis;

interface Message {
  id: number;
  error?: unknown;
}

/**
 * SQLite's library begins its worker once and for all. It never hears that the worker's file did not come, and one that
 * fails to open the browser's files, as the page before still holds them, never tries that again. This worker begins
 * anew, and hands over whatever has not been answered.
 */
class SteadyWorker extends EventTarget {
  private worker: Worker;
  /** Until the first good answer. */
  private told: Message[] | undefined = [];

  constructor(private readonly address: string | URL) {
    super();
    this.worker = this.begin();
  }

  postMessage(message: Message): void {
    this.told?.push(message);
    this.worker.postMessage(message);
  }

  private begin(): Worker {
    const worker = new Worker(this.address);
    worker.onmessage = ({ data }: MessageEvent<Message>) => {
      if (data.error && this.told) {
        this.told = this.told.filter(({ id }) => id !== data.id);
        worker.terminate();
        this.beginAgain();
      } else this.told = undefined;
      this.dispatchEvent(new MessageEvent('message', { data }));
    };
    worker.onerror = async () => {
      if (!this.told) return;
      await codeUpdate.restartIfReplaced();
      await sleep(pause);
      this.beginAgain();
    };
    return worker;
  }

  private beginAgain(): void {
    this.worker = this.begin();
    for (const message of this.told ?? []) this.worker.postMessage(message);
  }
}

globalThis.Worker = SteadyWorker as never;
