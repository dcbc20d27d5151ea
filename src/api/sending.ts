import { config, getEnvEndPoints } from '../core/config';
import type { RuntimeEnv } from '../core/enums';
import { monotonicNow } from '../core/monotonicNow';
import { resetAtSignOut } from '../core/resetAtSignOut';
import { sleep } from '../core/sleep';
import { http } from '../platform/http';
import type { HttpRequest, HttpResponse } from '../platform/http/types';
import { retryWithBackoff } from '../utils/retryWithBackoff';

/** A JSON request, authorized by a login. */
export const jsonRequest = (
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
  /** When the request was sent, by `monotonicNow`. */
  asked: number;
  response: Promise<HttpResponse>;
}

const sendNow = (request: HttpRequest): Sent => ({ asked: monotonicNow(), response: http.request(request) });

/** Milliseconds for which a prefetched response can be used. */
const lifetime = 3000;

const prefetched = resetAtSignOut(new Map<string, Sent>());
const keyOf = ({ url, headers }: HttpRequest) => `${url} ${headers?.Authorization}`;

/**
 * Sends a GET before it is needed. Its response, or its failure, is handled only when `send` is called with
 * the same URL and login, so that the order of all effects stays the same.
 */
export function prefetch(request: HttpRequest): void {
  const sent = sendNow(request);
  const key = keyOf(request);
  prefetched.set(key, sent);
  sent.response
    .catch(() => {})
    .then(() => sleep(lifetime))
    .then(() => prefetched.delete(key));
}

export function prefetchPaths(env: RuntimeEnv, paths: string[], token: string): void {
  const { overtime } = config.api;
  for (const path of paths)
    prefetch({ ...jsonRequest('GET', getEnvEndPoints(env)[0] + path, token), limit: overtime });
}

/** Sends a request, or returns the one that `prefetch` has sent already. */
export function send(request: HttpRequest): Sent {
  const key = keyOf(request);
  const sent = request.method === 'GET' ? prefetched.get(key) : undefined;
  prefetched.delete(key); // each response is used once: by the next GET, the data may have changed
  return sent ?? sendNow(request);
}

/**
 * Tells the service that a member has signed out, and retries until it can be reached. Until then, her
 * notifications still come to this phone, which somebody else may have by now.
 */
export function endLogin(env: RuntimeEnv, token: string): void {
  const request = jsonRequest('DELETE', `${getEnvEndPoints(env)[0]}/users/logout`, token, {});
  const tell = async () => {
    const { status } = await http.request({ ...request, limit: config.api.overtime });
    if (status >= 500) throw status;
  };
  retryWithBackoff(tell, () => true);
}
