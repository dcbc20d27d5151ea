import type {
  LifestyleCollector,
  LifestyleMerchant,
  LifestyleMerchantDetail,
  LifestyleOrder,
  LifestylePlace,
  LifestyleReservation,
  LifestyleTab,
} from '../models/lifestyle';
import { BaseApi } from './BaseApi';
import type { Id, Page } from './types';

class LifestyleApi extends BaseApi {
  getLifestyleTabs = () => this.getRows<LifestyleTab>('/lifestyle/modular');

  getLifestyleMerchant = (query: { pos: number; limit: number; modular_id: Id }) =>
    this.get<Page<LifestyleMerchant>>('/lifestyle/merchant', query);

  getLifestyleDetail = (id: Id) => this.get<LifestyleMerchantDetail>('/lifestyle/merchant_info', { id });

  getMyLifestyle = (query: { pos: number; limit: number }) =>
    this.get<{ list: LifestyleOrder[] }>('/lifestyle/reserve', query);

  getCollected = (pos: number, limit: number, merchant_id: Id) =>
    this.get<Page<LifestyleCollector>>('/lifestyle/collected', { pos, limit, merchant_id });

  reserve = (body: LifestyleReservation) => this.post('/lifestyle/to_book', 'caller checks', body);

  /** `collect`: 1 when the member wants to go to the merchant, 0 when he no longer does. */
  collect = (body: { id: Id; collect: 0 | 1 }) => this.post('/lifestyle/collection', 'idempotent', body);

  getRecommendLifestyle = () => this.getRows<LifestylePlace>('/lifestyle/recommend');

  track = (body: { merchant_id: Id }) =>
    this.post('/lifestyle/look', 'not idempotent', body, { isAwaited: false });
}

export const lifestyleApi = new LifestyleApi();
