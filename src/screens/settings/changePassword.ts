import { ApiFailure } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';

/** Without an old one, a first password. */
export async function changePassword(old: string | undefined, password: string): Promise<void> {
  try {
    await userApi.updatePassword({ ...(old && { old_password: old }), new_password: password });
  } catch (failure) {
    if (!(failure instanceof ApiFailure && failure.status === 403)) throw failure;
    // The first try may have worked, and nobody heard of it: then the new one opens already.
    await userApi.updatePassword({ old_password: password, new_password: password });
  }
}
