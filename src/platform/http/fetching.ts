import { type HttpResponse, noResponse, tooLate } from './types';

/**
 * Milliseconds from the headers of a response to its end: a long one may take a while on a bad connection.
 */
const timeout = 60_000;

/**
 * One request with the `fetch` that every platform has; its many ways to fail become the two that callers
 * know.
 */
export async function send(url: string, init: RequestInit, limit?: number): Promise<HttpResponse> {
  const giveUp = new AbortController();
  let timer = limit ? setTimeout(() => giveUp.abort(), limit) : undefined;
  try {
    const answer = await fetch(url, { ...init, signal: giveUp.signal });
    clearTimeout(timer);
    timer = setTimeout(() => giveUp.abort(), timeout);
    return { status: answer.status, headers: Object.fromEntries(answer.headers), text: await answer.text() };
  } catch {
    throw new Error(giveUp.signal.aborted ? tooLate : noResponse);
  } finally {
    clearTimeout(timer);
  }
}
