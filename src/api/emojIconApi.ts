import type { EmojItem } from '../models/chat';
import { BaseApi } from './BaseApi';

/** The member's collection of stickers. */
class EmojIconApi extends BaseApi {
  getEmojList = (pos: number, limit: number) =>
    this.get<{ file_list: EmojItem[] }>('/custom_expression', { pos, limit });

  storeEmoj = (file_id: string) =>
    this.post('/custom_expression', { key: 'file_id', doneIf: ['Already collected'] }, { file_id });

  removeEmoj = (file_list: string[]) => this.deleteInBody('/custom_expression', 'idempotent', { file_list });
}

export const emojIconApi = new EmojIconApi();
