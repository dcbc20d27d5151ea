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
 * SQLite's library starts its worker only once. It doesn't notice when the worker's file fails to load. And a
 * worker that can't open the browser's files, because the previous page still holds them, never tries again.
 * In both cases, this one starts a new worker and sends it the unanswered requests.
 */
class SteadyWorker extends EventTarget {
  private worker: Worker;
  private readonly unanswered = new Map<number, Request>();
  /** Whether a request has succeeded: the browser's files are open then. */
  private isReady = false;
  private newestConnection = -1;
  private endedConnection = -1;

  constructor(private readonly address: string | URL) {
    super();
    this.worker = this.begin();
    instance = this;
  }

  postMessage(request: Request): void {
    const { nativeDatabaseId: connection = Infinity } = request.data;
    if (connection <= this.endedConnection) return this.fail(request);
    if (connection < Infinity) this.newestConnection = Math.max(this.newestConnection, connection);
    this.unanswered.set(request.id, request);
    // Until the files are open, the worker gets one request at a time. A second one would open them as well,
    // find none, and create new ones in their place.
    if (this.isReady || this.unanswered.size === 1) this.worker.postMessage(request);
  }

  /** Ends all connections. The next one opens the files again. */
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

let instance: SteadyWorker | undefined;
export const endConnections = (): void => instance?.endConnections();

globalThis.Worker = SteadyWorker as never;
