import { type HttpResponse, noResponse, tooLate } from './types';

/**
 * Milliseconds from the headers of a response to its end: a long one may take a while on a bad connection.
 */
const timeout = 60_000;

/**
 * Sends a request with `fetch`, which every platform has. Whatever goes wrong, it rejects with `tooLate` or
 * `noResponse`.
 */
export async function send(url: string, init: RequestInit, limit?: number): Promise<HttpResponse> {
  const giveUp = new AbortController();
  let timer = limit ? setTimeout(() => giveUp.abort(), limit) : undefined;
  try {
    const response = await fetch(url, { ...init, signal: giveUp.signal });
    clearTimeout(timer);
    timer = setTimeout(() => giveUp.abort(), timeout);
    const { status, headers } = response;
    return { status, headers: Object.fromEntries(headers), text: await response.text() };
  } catch {
    throw new Error(giveUp.signal.aborted ? tooLate : noResponse);
  } finally {
    clearTimeout(timer);
  }
}
