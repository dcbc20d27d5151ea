import { kept } from '../core/kept';
import { ApiFailure } from './ApiFailure';

interface Wish {
  /** The field of the body that tells one wish from another, or `all`; the address does where there is none. */
  by?: string;
  /** Phrases of refusals, or statuses whatever the phrase. */
  fulfilled: (string | number)[];
}

const all = '*';

/**
 * What the service says to a second try when the first one had worked, and nobody heard of it. Only words that say
 * "it is as you wish" stand here, so it doesn't matter who made it so. The fields of the first answer stay lost. What
 * costs money looks for proof of its own.
 */
const wishes: Record<string, Wish> = {
  'DELETE /friends': { fulfilled: [403] },
  'DELETE /clubs/*': { fulfilled: ['U R Not Club Member', 404] },
  'DELETE /clubs/*/user/*': { fulfilled: ['User R Not Club Member'] },
  'PUT /clubs/invite/*': { fulfilled: ['Already In Club'] },
  'PUT /clubs/apply/*': { fulfilled: ['Already In Club'] },
  'POST /club_task/pre': { by: 'content', fulfilled: ['Under Check'] },
  'POST /club_adventure_game/free_game': { by: 'club_id', fulfilled: [404] },
  'POST /party/apply': { by: 'party_id', fulfilled: ['In Applying', 'Already In Party'] },
  'DELETE /party/*': { fulfilled: ['U R Not Member', 'Party Status -2', 404] },
  'DELETE /party/close_party/*': { fulfilled: ['Party Status 5'] },
  'DELETE /world_moment/*': { fulfilled: [404] },
  'DELETE /users/image': { fulfilled: [404] },
  'PUT /users/info': { by: all, fulfilled: ['Under Check'] },
  'POST /custom_expression': { by: 'file_id', fulfilled: ['Already collected'] },
  'POST /invitation_code': { by: 'code', fulfilled: ['Already Purchased'] },
  'POST /personal_task/submit': { by: 'task_id', fulfilled: ['Submit Already Exists'] },
  'POST /introduce/apply': { by: 'mobile', fulfilled: ['Repeat Invitation', 'Invitation Already Approved'] },
  'POST /introduce/doreceive': { by: 'id', fulfilled: ['Task Not Receive'] },
};

const matches = (route: string, line: string): boolean =>
  new RegExp(`^${route.replaceAll('*', '[^/]+')}$`).test(line);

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

/** Sends a request. Refused because an earlier try, whose answer was lost, had worked, it counts as done. */
export async function heedLostAnswers<Answer>(
  { member = '', method, path, body }: { member?: string; method: string; path: string; body?: object },
  send: () => Promise<Answer>,
): Promise<Answer> {
  const line = `${method} ${path.split('?')[0]}`;
  const route = Object.keys(wishes).find((one) => matches(one, line));
  if (!route) return send();
  const { by, fulfilled } = wishes[route];
  const told = by === all ? JSON.stringify(body) : by && (body as Record<string, unknown>)?.[by];
  const wish = [member, method, path, told].join(' ');
  try {
    const answer = await send();
    await note(wish, false);
    return answer;
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) throw failure;
    const { unanswered, shown, status = 0, message, apiServerTime } = failure;
    const isFulfilled = !shown && [status, message].some((told) => fulfilled.includes(told));
    if (unanswered) await note(wish, true);
    else if (isFulfilled && (await note(wish, false))) return { apiServerTime } as Answer;
    throw failure;
  }
}
