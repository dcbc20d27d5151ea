import { ApiEvent } from '../core/enums';
import { session } from '../core/session';
import { LateAnswer } from './ApiFailure';

/**
 * What was begun for one member must not end with the next one on this phone. Begin with this, and call what it answers
 * after each wait: it throws when the login of the beginning is over. Where nobody was signed in, it never does.
 */
export function sameLogin(): () => void {
  // The database may be asked before there are any stores.
  const login = () => session.selfStore?.token;
  const token = login();
  return () => {
    if (token && token !== login()) throw new LateAnswer({ apiError: ApiEvent.TokenExpired });
  };
}
