import { persisted } from '../core/persisted';
import { ownId } from '../core/session';
import type { HttpRequest } from '../platform/http/types';
import { ApiFailure, LoginChanged } from './ApiFailure';

/**
 * What happens when a request is sent a second time, because the response to the first got lost. Every
 * operation that changes something declares it.
 */
export type SecondTry =
  /**
   * The second request changes nothing more and gets the same response: the app repeats the request by
   * itself.
   */
  | 'idempotent'
  /**
   * The second request may be refused, which proves that the first one worked: the app repeats the request by
   * itself.
   */
  | Refusal
  /**
   * The work would be done twice: the app doesn't repeat it, and tells the member that it may have worked.
   */
  | 'not idempotent'
  /**
   * For requests that cost money: the caller finds out whether the first request worked, and tells the
   * member.
   */
  | 'caller checks';

interface Refusal {
  /**
   * Phrases or statuses of refusals that mean "this is done already", no matter by whom. The request then
   * succeeds, but the fields of the lost response stay unknown. Empty if no refusal proves that: the request
   * then fails, with `followsLostResponse`.
   */
  doneIf: (string | number)[];
  /**
   * A request counts as the second try of an earlier one with the same path and the same value in this field
   * of the body. `*` compares the whole body; without `key`, the path is enough.
   */
  key?: string;
  /** The app doesn't repeat the request by itself: each request may take another one of several rewards. */
  onlyByHand?: true;
}

/** Whether only the member may repeat the request after a lost response. */
export const isOnlyByHand = (secondTry?: SecondTry): boolean =>
  secondTry === 'not idempotent' || (typeof secondTry === 'object' && !!secondTry.onlyByHand);

const mostKept = 50;

/**
 * Notes that the response to a request got lost, or removes that note. Resolves with whether there was one.
 * The notes are stored, as the second attempt may come after a restart.
 */
async function note(request: string, isLost: boolean): Promise<boolean> {
  let wasLost = false;
  const change = persisted.lostResponses.change((noted) => {
    const others = noted.list.filter((one) => one !== request);
    wasLost = others.length < noted.list.length;
    if (isLost) return { list: [...others, request].slice(-mostKept) };
    return wasLost ? { list: others } : noted;
  });
  await change.catch(() => {}); // if the phone can't store the note, the request goes on without it
  return wasLost;
}

/** `isLast`: the app won't repeat the request, so the member has to be told if no response comes. */
type Send<Result> = (isLast: boolean) => Promise<Result>;

async function withRetry<Result>(send: Send<Result>, hasLeft: () => boolean): Promise<Result> {
  try {
    return await send(false);
  } catch (failure) {
    if (!(failure instanceof ApiFailure) || failure.status || failure instanceof LoginChanged || hasLeft())
      throw failure;
    return send(true).catch((second) => {
      if (second instanceof ApiFailure && second.status) second.followsLostResponse ||= failure.unanswered;
      throw second;
    });
  }
}

export interface Change {
  method: HttpRequest['method'];
  path: string;
  body?: object;
  secondTry: SecondTry;
}

/** Sends a request that changes something. Repeats it if its response got lost and `secondTry` allows it. */
export async function withSafeRetry<Result>(
  { method, path, body, secondTry }: Change,
  send: Send<Result>,
): Promise<Result> {
  const member = ownId();
  /** Whether the member has signed out since: the request must not be repeated with the next one's login. */
  const hasLeft = () => member !== undefined && member !== ownId();
  if (secondTry === 'idempotent') return withRetry(send, hasLeft);
  if (typeof secondTry === 'string') return send(true);
  const { doneIf, key, onlyByHand } = secondTry;
  const identity = key === '*' ? JSON.stringify(body) : key && (body as Record<string, unknown>)?.[key];
  const request = [member, method, path, identity].join(' ');
  const saysDone = ({ shown, status, message }: ApiFailure) =>
    !shown && doneIf.some((one) => one === status || one === message);
  let isLost = false;

  const sendNoted: Send<Result> = async (isLast) => {
    try {
      const response = await send(isLast);
      await note(request, false);
      return response;
    } catch (failure) {
      if (!(failure instanceof ApiFailure) || hasLeft()) throw failure;
      if (failure.unanswered) {
        isLost = true;
        await note(request, true);
      } else if (failure.status) failure.followsLostResponse = (await note(request, false)) || isLost;
      if (failure.followsLostResponse && saysDone(failure))
        return { apiServerTime: failure.apiServerTime } as Result;
      throw failure;
    }
  };
  return onlyByHand ? sendNoted(true) : withRetry(sendNoted, hasLeft);
}
