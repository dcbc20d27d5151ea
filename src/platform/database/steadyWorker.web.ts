import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';

const pause = 1000;
const { Worker } = globalThis;

interface Request {
  id: number;
  /** Connections are numbered in the order in which they are opened. */
  data: { nativeDatabaseId?: number };
}

interface Reply {
  id: number;
  error?: unknown;
}

/**
 * SQLite's library starts its worker only once. It doesn't notice when the worker's file fails to load. And a
 * worker that can't open the browser's files, because the previous page still holds them, never tries again.
 * In both cases, this class starts a new worker and sends it the pending requests.
 */
class SteadyWorker extends EventTarget {
  private worker: Worker;
  private readonly pending = new Map<number, Request>();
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
    this.pending.set(request.id, request);
    // Until the files are open, the worker gets one request at a time. A second one would open them as well,
    // find none, and create new ones in their place.
    if (this.isReady || this.pending.size === 1) this.worker.postMessage(request);
  }

  /** Ends all connections. The next connection opens the files again. */
  endConnections(): void {
    this.endedConnection = this.newestConnection;
    const lost = [...this.pending.values()];
    this.pending.clear();
    this.beginAgain();
    for (const request of lost) this.fail(request);
  }

  private begin(): Worker {
    const worker = new Worker(this.address);
    worker.onmessage = ({ data }: MessageEvent<Reply>) => {
      this.pending.delete(data.id);
      if (!this.isReady) this.afterFirst(!data.error);
      this.reply(data);
    };
    worker.onerror = async () => {
      if (this.isReady) return;
      await codeUpdate.restartIfReplaced();
      await sleep(pause);
      this.beginAgain();
    };
    return worker;
  }

  /** Handles the result of the worker's first request, which opens the files. */
  private afterFirst(hasWorked: boolean): void {
    if (!hasWorked) return this.beginAgain();
    this.isReady = true;
    for (const request of this.pending.values()) this.worker.postMessage(request);
  }

  private beginAgain(): void {
    this.worker.terminate();
    this.isReady = false;
    this.worker = this.begin();
    const [first] = this.pending.values();
    if (first) this.worker.postMessage(first);
  }

  private reply(data: Reply): void {
    this.dispatchEvent(new MessageEvent('message', { data }));
  }

  private fail({ id }: Request): void {
    this.reply({ id, error: 'The connection has ended' });
  }
}

let instance: SteadyWorker | undefined;
export const endConnections = (): void => instance?.endConnections();

/** Only SQLite's worker has a file. Other libraries start theirs from a blob, and get an ordinary worker. */
globalThis.Worker = new Proxy(Worker, {
  construct: (Ordinary, [address, options]: ConstructorParameters<typeof Worker>) =>
    String(address).startsWith('blob:') ? new Ordinary(address, options) : new SteadyWorker(address),
});
