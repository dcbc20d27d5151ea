import { ApiEvent } from '../core/enums';
import { session } from '../core/session';
import { LateAnswer } from './ApiFailure';

/**
 * Keeps work that was begun for one member from ending with the next one on this phone. Call it at the
 * beginning, and the function that it returns after each `await`: that one throws when the login has changed.
 * If nobody was signed in at the beginning, it never throws.
 */
export function sameLogin(): () => void {
  // The database may be used before the stores exist.
  const login = () => session.selfStore?.token;
  const token = login();
  return () => {
    if (token && token !== login()) throw new LateAnswer({ apiError: ApiEvent.TokenExpired });
  };
}

/** Resolves to the result of `work`. Rejects if the login changes meanwhile: the next member must not get it. */
export async function inSameLogin<T>(work: () => Promise<T>): Promise<T> {
  const stay = sameLogin();
  const result = await work();
  stay();
  return result;
}
