import { type HttpAnswer, noAnswer, tooLate } from './types';

/** One request with the `fetch` that every platform has; its many ways to fail become the two that callers know. */
export async function send(url: string, init: RequestInit, limit?: number): Promise<HttpAnswer> {
  const giveUp = new AbortController();
  const timer = limit ? setTimeout(() => giveUp.abort(), limit) : undefined;
  try {
    const answer = await fetch(url, { ...init, signal: giveUp.signal });
    clearTimeout(timer);
    return { status: answer.status, headers: Object.fromEntries(answer.headers), text: await answer.text() };
  } catch {
    throw new Error(giveUp.signal.aborted ? tooLate : noAnswer);
  } finally {
    clearTimeout(timer);
  }
}
