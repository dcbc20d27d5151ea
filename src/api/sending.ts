import { config } from '../core/config';
import { ofMember } from '../core/memory';
import { steadyNow } from '../core/steadyNow';
import { http } from '../platform/http';
import type { HttpAnswer, HttpRequest } from '../platform/http/types';

/** Every JSON request, in the name of whoever has that login. */
export const signed = (
  method: HttpRequest['method'],
  url: string,
  token: string,
  body?: object,
): HttpRequest => ({
  method,
  url,
  headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` },
  body: body && JSON.stringify(body),
});

interface Sent {
  /** When: `steadyNow`. */
  asked: number;
  answer: Promise<HttpAnswer>;
}

const now = (request: HttpRequest): Sent => ({ asked: steadyNow(), answer: http.request(request) });

const early = ofMember(new Map<string, Sent>());
const keyOf = ({ url, headers }: HttpRequest) => `${url} ${headers?.Authorization}`;

/**
 * Sends GETs before their turn. Nobody looks at an answer, or at a failure, until the same is asked in the same name:
 * so all that follows from it still happens in its order.
 */
export function sendAhead(url: string, paths: string[], token: string): void {
  for (const path of paths) {
    const request = { ...signed('GET', url + path, token), limit: config.api.overtime };
    const sent = now(request);
    sent.answer.catch(() => {});
    early.set(keyOf(request), sent);
  }
}

/** Sends a request, unless that was done ahead a moment ago. */
export function send(request: HttpRequest): Sent {
  const key = keyOf(request);
  const sent = request.method === 'GET' ? early.get(key) : undefined;
  early.delete(key);
  return sent && steadyNow() - sent.asked < config.api.overtime ? sent : now(request);
}
