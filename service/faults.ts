import { PassThrough } from 'node:stream';
import { finished } from 'node:stream/promises';
import { setTimeout as sleep } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

declare module 'fastify' {
  interface FastifyRequest {
    fault?: Fault;
  }
}

export interface Fault {
  /** The request's path, with or without "/api"; a "*" at the end stands for any rest. */
  path: string;
  method?: string;
  status?: number;
  body?: unknown;
  /** How many milliseconds the request has to wait. */
  delay?: number;
  /** What gets lost: the whole request, the whole response, or the rest of a response that has begun. */
  lose?: 'request' | 'answer' | 'rest';
  /** Closes the connection, and handles the request this many milliseconds later. */
  late?: number;
  /** Only for tests in the same process: the request is handled, but its response waits for this promise. */
  hold?: () => Promise<unknown>;
  /** How many requests are affected; by default 1. */
  times?: number;
}

/** The failures and delays to simulate for the next requests. */
export class Faults {
  private list: (Fault & { left: number })[] = [];

  add(fault: Fault): void {
    this.list.push({ ...fault, left: fault.times ?? 1 });
  }

  clear(): void {
    this.list = [];
  }

  take(method: string, url: string): Fault | undefined {
    const path = url.split('?')[0];
    const fault = this.list.find(
      (one) =>
        one.left > 0 &&
        (!one.method || one.method.toUpperCase() === method) &&
        (matches(one.path, path) || matches(`/api${one.path}`, path)),
    );
    if (fault) fault.left--;
    return fault;
  }
}

const matches = (wanted: string, path: string): boolean =>
  wanted.endsWith('*') ? path.startsWith(wanted.slice(0, -1)) : wanted === path;

/** Simulates the failures in `faults` for all requests but those of `/control`. */
export function injectFaults(server: FastifyInstance, faults: Faults): void {
  server.addHook('onRequest', async (request, reply) => {
    if (request.routeOptions.url?.startsWith('/control')) return;
    const fault = faults.take(request.method, request.url);
    if (!fault) return;
    request.fault = fault;
    if (fault.lose === 'request') {
      reply.hijack();
      request.raw.socket.destroy();
      return;
    }
    if (fault.delay) await sleep(fault.delay);
    if (!fault.status) return;
    await finished(request.raw.resume()); // a client that is still sending could miss the response
    return reply.code(fault.status).send(fault.body ?? { error_message: 'Forced Failure' });
  });

  server.addHook('preHandler', async ({ fault, raw }) => {
    if (fault?.late === undefined) return;
    raw.socket.destroy();
    await sleep(fault.late);
  });

  server.addHook('onSend', async ({ fault, raw }, reply, payload) => {
    await fault?.hold?.();
    if (fault?.lose === 'answer') raw.socket.destroy();
    if (fault?.lose !== 'rest') return payload;
    reply.removeHeader('content-length');
    const begun = new PassThrough();
    begun.write(String(payload).slice(0, 10));
    return begun;
  });
}
