import type { Answer } from './answer';
import { BaseApi } from './BaseApi';

class ReddotApi extends BaseApi {
  /** One field for each kind of news; without a type, all of them. */
  getReddot = (type?: number): Promise<Answer<Record<string, unknown>>> =>
    this.get('/other/get_red_dot', { type });
}

export const reddotApi = new ReddotApi();
