import { ApiFailure } from '../../api/ApiFailure';
import { userApi } from '../../api/userApi';

/** Changes the password, or sets a first one if there is no old one. */
export async function changePassword(old: string | undefined, password: string): Promise<void> {
  try {
    await userApi.updatePassword({ ...(old && { old_password: old }), new_password: password });
  } catch (failure) {
    if (!(failure instanceof ApiFailure && failure.status === 403)) throw failure;
    // An earlier request may have worked, and only its response got lost: then the new password is valid
    // already.
    await userApi.updatePassword({ old_password: password, new_password: password });
  }
}
