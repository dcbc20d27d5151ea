import type { Flag } from '../core/enums';
import { BaseApi } from './BaseApi';
import type { Id } from './types';

/** The popup that invites members to the current competition, with a poster for each language. */
export interface ActivityEntry {
  /** 1 when the popup is to be shown. */
  switch: Flag;
  id: Id;
  zh_url: string;
  en_url: string;
}

class ActivityApi extends BaseApi {
  getActivity = () => this.get<ActivityEntry>('/activity');
}

export const activityApi = new ActivityApi();
