import type { Flag } from '../core/enums';
import { BaseApi } from './BaseApi';
import type { Balance, Id } from './types';

class CompetitionLikeApi extends BaseApi {
  /**
   * The timeout, which is longer than for other requests: with each like, the service updates the whole
   * ranking.
   */
  protected override get overtime(): number {
    return 20_000;
  }

  /** `private_flag` is 0, despite its name, for private likes: they don't move the entry up. */
  praiseSubmit = (submit_id: Id, like_num: number, private_flag: Flag) =>
    this.post<Balance>('/competition/like', 'caller checks', { submit_id, like_num, private_flag });
}

export const competitionLikeApi = new CompetitionLikeApi();
