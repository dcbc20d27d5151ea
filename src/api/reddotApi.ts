import { BaseApi } from './BaseApi';
import type { ApiResponse } from './response';

class ReddotApi extends BaseApi {
  /** Returns the news that the red dots announce, with a field for each kind. Without `type`, all kinds. */
  getReddot = (type?: number): Promise<ApiResponse<Record<string, unknown>>> =>
    this.get('/other/get_red_dot', { type });
}

export const reddotApi = new ReddotApi();
