import { BaseApi } from './BaseApi';
import type { ApiResponse } from './response';

class ReddotApi extends BaseApi {
  /** One field for each kind of news; without a type, all of them. */
  getReddot = (type?: number): Promise<ApiResponse<Record<string, unknown>>> =>
    this.get('/other/get_red_dot', { type });
}

export const reddotApi = new ReddotApi();
