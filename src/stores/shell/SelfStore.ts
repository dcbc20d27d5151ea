import type { SelfInfo } from '../../models/user/SelfInfo';

/** Not built yet. */
export class SelfStore {
  token: string | undefined = undefined;
  userInfo: SelfInfo | undefined = undefined;
}
