import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';

const pause = 1000;
const { Worker } = globalThis;

interface Request {
  id: number;
  /** Connections are numbered in the order in which they are opened. */
  data: { nativeDatabaseId?: number };
}

interface Answer {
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
  private readonly unanswered = new Map<number, Request>();
  /** It has given a good answer: the browser's files are open. */
  private isReady = false;
  private newestConnection = -1;
  private endedConnection = -1;

  constructor(private readonly address: string | URL) {
    super();
    this.worker = this.begin();
    theOne = this;
  }

  postMessage(request: Request): void {
    const { nativeDatabaseId: connection = Infinity } = request.data;
    if (connection <= this.endedConnection) return this.fail(request);
    if (connection < Infinity) this.newestConnection = Math.max(this.newestConnection, connection);
    this.unanswered.set(request.id, request);
    // Each of two at once would open the files: the second would find none, and make new ones in their place.
    if (this.isReady || this.unanswered.size === 1) this.worker.postMessage(request);
  }

  /** All connections have ended. The next one opens the files anew. */
  endConnections(): void {
    this.endedConnection = this.newestConnection;
    const lost = [...this.unanswered.values()];
    this.unanswered.clear();
    this.beginAgain();
    for (const request of lost) this.fail(request);
  }

  private begin(): Worker {
    const worker = new Worker(this.address);
    worker.onmessage = ({ data }: MessageEvent<Answer>) => {
      this.unanswered.delete(data.id);
      if (!this.isReady) this.isOpened(!data.error);
      this.answer(data);
    };
    worker.onerror = async () => {
      if (this.isReady) return;
      await codeUpdate.restartIfReplaced();
      await sleep(pause);
      this.beginAgain();
    };
    return worker;
  }

  private isOpened(isGood: boolean): void {
    if (!isGood) return this.beginAgain();
    this.isReady = true;
    for (const request of this.unanswered.values()) this.worker.postMessage(request);
  }

  private beginAgain(): void {
    this.worker.terminate();
    this.isReady = false;
    this.worker = this.begin();
    const [first] = this.unanswered.values();
    if (first) this.worker.postMessage(first);
  }

  private answer(data: Answer): void {
    this.dispatchEvent(new MessageEvent('message', { data }));
  }

  private fail({ id }: Request): void {
    this.answer({ id, error: 'The connection has ended' });
  }
}

let theOne: SteadyWorker | undefined;
export const endConnections = (): void => theOne?.endConnections();

globalThis.Worker = SteadyWorker as never;
