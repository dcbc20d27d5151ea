import { ApiEvent } from '../core/enums';
import { session } from '../core/session';
import { LoginChanged } from './ApiFailure';

/**
 * Keeps work that was begun for one member from ending with the next one on this phone. Call it at the
 * beginning, and the function that it returns after each `await`: that one throws when the login has changed.
 * If nobody was signed in at the beginning, it never throws.
 */
export function rememberLogin(): () => void {
  // The database may be used before the stores exist.
  const login = () => session.selfStore?.token;
  const token = login();
  return () => {
    if (token && token !== login()) throw new LoginChanged({ apiError: ApiEvent.TokenExpired });
  };
}

/** Resolves to the result of `work`. Rejects if the login changes meanwhile: the next member must not get it. */
export async function inSameLogin<T>(work: () => Promise<T>): Promise<T> {
  const assertSameLogin = rememberLogin();
  const result = await work();
  assertSameLogin();
  return result;
}
