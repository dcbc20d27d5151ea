import { ApiEvent } from '../core/enums';
import { session } from '../core/session';
import { LoginChanged } from './ApiFailure';

/**
 * Returns a function that throws if the login has changed since. Call that function after each `await`: work
 * for one member must not go on for the next one on this phone. It never throws if nobody was signed in.
 */
export function rememberLogin(): () => void {
  // `selfStore` is `undefined` when the database is used before the stores exist.
  const login = () => session.selfStore?.token;
  const token = login();
  return () => {
    if (token && token !== login()) throw new LoginChanged({ apiError: ApiEvent.TokenExpired });
  };
}

/**
 * Resolves with the result of `work`. Rejects if the login changes meanwhile: the result belongs to the
 * member who was signed in.
 */
export async function inSameLogin<T>(work: () => Promise<T>): Promise<T> {
  const assertSameLogin = rememberLogin();
  const result = await work();
  assertSameLogin();
  return result;
}
