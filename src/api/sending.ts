import { config, getEnvEndPoints } from '../core/config';
import type { RuntimeEnv } from '../core/enums';
import { ofMember } from '../core/memory';
import { monotonicNow } from '../core/monotonicNow';
import { sleep } from '../core/sleep';
import { http } from '../platform/http';
import type { HttpAnswer, HttpRequest } from '../platform/http/types';
import { retryWithBackoff } from '../utils/retryWithBackoff';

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
  /** When: `monotonicNow`. */
  asked: number;
  answer: Promise<HttpAnswer>;
}

const now = (request: HttpRequest): Sent => ({ asked: monotonicNow(), answer: http.request(request) });

/** Milliseconds for which an answer that nobody has taken tells how things are. */
const fresh = 3000;

const early = ofMember(new Map<string, Sent>());
const keyOf = ({ url, headers }: HttpRequest) => `${url} ${headers?.Authorization}`;

/**
 * Sends a GET before its turn. Nobody looks at the answer, or at a failure, until the same is asked in the same name:
 * so all that follows from it still happens in its order.
 */
export function sendEarly(request: HttpRequest): void {
  const sent = now(request);
  const key = keyOf(request);
  early.set(key, sent);
  sent.answer
    .catch(() => {})
    .then(() => sleep(fresh))
    .then(() => early.delete(key));
}

export function sendAhead(env: RuntimeEnv, paths: string[], token: string): void {
  const { overtime } = config.api;
  for (const path of paths)
    sendEarly({ ...signed('GET', getEnvEndPoints(env)[0] + path, token), limit: overtime });
}

/** Sends a request, unless that was done ahead. */
export function send(request: HttpRequest): Sent {
  const key = keyOf(request);
  const sent = request.method === 'GET' ? early.get(key) : undefined;
  early.delete(key); // whoever changes something reads it anew
  return sent ?? now(request);
}

/**
 * A member has signed out. The service hears of it as soon as it can be reached: until then, her news come to a phone
 * that she may have handed over.
 */
export function endLogin(env: RuntimeEnv, token: string): void {
  const request = signed('DELETE', `${getEnvEndPoints(env)[0]}/users/logout`, token, {});
  const tell = async () => {
    const { status } = await http.request({ ...request, limit: config.api.overtime });
    if (status >= 500) throw status;
  };
  retryWithBackoff(tell, () => true);
}
