import { kept } from '../core/kept';
import type { HttpRequest } from '../platform/http/types';
import { ApiFailure, LateAnswer } from './ApiFailure';

/**
 * What it means that a request arrives once more, after nobody has heard the answer to the first. Each operation that
 * changes something says it.
 */
export type SecondTry =
  /** All is as after the first time, and so is the answer: the app asks again by itself. */
  | 'counts once'
  /** It may be refused, and the refusal shows that the first one has worked: the app asks again by itself. */
  | Refused
  /** It would be done twice. The member hears that the first one may have worked. */
  | 'counts twice'
  /** The caller finds out what became of the first one, as for all that costs money, and tells the member. */
  | 'caller looks';

interface Refused {
  /**
   * Phrases that say "it is as you wish", or statuses whatever the phrase; it doesn't matter who made it so. The fields
   * of the first answer stay lost. None where no refusal proves anything: it then only says that it follows a lost
   * answer.
   */
  refused: (string | number)[];
  /** The field of the body that tells one wish from another, or `*` for all; the address does where there is none. */
  by?: string;
  /** Only the member asks again: there may be more of the same, of which each request takes one. */
  onlyByHand?: true;
}

/** Whether only the member can decide on a second try. */
export const isForHand = (secondTry?: SecondTry): boolean =>
  secondTry === 'counts twice' || (typeof secondTry === 'object' && !!secondTry.onlyByHand);

const mostKept = 50;

/** Answers whether the wish was noted. The notes are kept on the phone, as the second try may come after a restart. */
async function note(wish: string, isLost: boolean): Promise<boolean> {
  let wasLost = false;
  const change = kept.lostAnswers.change((noted) => {
    const others = noted.list.filter((one) => one !== wish);
    wasLost = others.length < noted.list.length;
    if (isLost) return { list: [...others, wish].slice(-mostKept) };
    return wasLost ? { list: others } : noted;
  });
  await change.catch(() => {}); // the answer counts all the same
  return wasLost;
}

/** `isLast`: when this one gets no answer either, the member hears of it. */
type Send<Answer> = (isLast: boolean) => Promise<Answer>;

async function twice<Answer>(send: Send<Answer>): Promise<Answer> {
  try {
    return await send(false);
  } catch (failure) {
    if (!(failure instanceof ApiFailure) || failure.status || failure instanceof LateAnswer) throw failure;
    return send(true).catch((second) => {
      if (second instanceof ApiFailure && second.status) second.followsLostAnswer ||= failure.unanswered;
      throw second;
    });
  }
}

export interface Change {
  member?: string;
  method: HttpRequest['method'];
  path: string;
  body?: object;
  secondTry: SecondTry;
}

/** Sends what changes something, and again when its answer is lost and that does no harm. */
export async function heedLostAnswers<Answer>(
  { member = '', method, path, body, secondTry }: Change,
  send: Send<Answer>,
): Promise<Answer> {
  if (secondTry === 'counts once') return twice(send);
  if (typeof secondTry === 'string') return send(true);
  const { refused, by, onlyByHand } = secondTry;
  const told = by === '*' ? JSON.stringify(body) : by && (body as Record<string, unknown>)?.[by];
  const wish = [member, method, path, told].join(' ');
  const saysDone = ({ shown, status, message }: ApiFailure) =>
    !shown && refused.some((one) => one === status || one === message);
  let isLost = false;

  const sendNoted: Send<Answer> = async (isLast) => {
    try {
      const answer = await send(isLast);
      await note(wish, false);
      return answer;
    } catch (failure) {
      if (!(failure instanceof ApiFailure)) throw failure;
      if (failure.unanswered) {
        isLost = true;
        await note(wish, true);
      } else if (failure.status) failure.followsLostAnswer = (await note(wish, false)) || isLost;
      if (failure.followsLostAnswer && saysDone(failure))
        return { apiServerTime: failure.apiServerTime } as Answer;
      throw failure;
    }
  };
  return onlyByHand ? sendNoted(true) : twice(sendNoted);
}
