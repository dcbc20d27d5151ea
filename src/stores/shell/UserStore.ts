import type { UserBase } from '../../models/user';

/** Not built yet. */
export class UserStore {
  updateUser(_user: UserBase): void {}
}
