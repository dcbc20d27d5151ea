import type { UserBase } from '../models/user';
import { isGone } from './ApiFailure';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Id } from './types';

type Person = Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>;

export interface IntroduceRecord {
  introduce_id: Id;
  /** 0 when the invited member hasn't answered yet, 1 when he has accepted. */
  status: number;
  /** The diamonds that the introduction has earned. */
  rewards: number;
  /** -1 if the signed-in member no longer counts as the introducer of `user`. */
  introduce_status?: number;
  user: Person & { user_id: string };
}

export interface SecondIntroduceList {
  list: { user: Person; rewards: number }[];
  user?: Person;
  rewards: number;
  total_rewards: number;
}

/** Returns an empty record for a 404: nobody introduced the member. Throws every other failure. */
export function emptyIfNotFound(failure: unknown): Partial<Person> {
  if (!isGone(failure)) throw failure;
  return {};
}

class InviteApi extends BaseApi {
  /** `areaCode` has no "+". */
  sendIntroduceApply = (mobile: string, areaCode: string) =>
    this.post(
      '/introduce/apply',
      { key: 'mobile', doneIf: ['Repeat Invitation', 'Invitation Already Approved'] },
      { mobile, area_code: `+${areaCode}` },
    );

  getIntroduceList = (pos: number, limit: number) =>
    this.get<{ list: IntroduceRecord[]; total_rewards: number }>('/introduce/apply_list', { pos, limit });

  /** An empty record when nobody introduced the member. */
  getMyIntroducerInfo = () => this.get<Partial<Person>>('/introduce/my_introducer').catch(emptyIfNotFound);

  handleIntroduce = (id: Id, result: 1 | -1) =>
    this.put(path`/introduce/apply/${id}`, 'idempotent', { result });

  /** The members introduced by somebody whom the signed-in member has introduced. */
  getSecondIntroduceList = (introduceId: Id, pos: number, limit: number) =>
    this.get<SecondIntroduceList>(path`/introduce/${introduceId}/sub`, { pos, limit });
}

export const inviteApi = new InviteApi();
