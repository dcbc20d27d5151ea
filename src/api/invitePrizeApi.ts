import type { Language } from '../core/session';
import type { UserBase } from '../models/user';
import { BaseApi } from './BaseApi';
import { emptyIfNotFound } from './inviteApi';
import type { Id } from './types';

type Person = Pick<UserBase, 'id' | 'nickname' | 'avatar'>;

/** Somebody whom the member invited and who has joined. */
export interface RegisteredInvitee {
  userinfo: Person;
  /** Despite its name, the id of the invitation; `getTasks` needs it. */
  inviter_id: Id;
  /**
   * Diamonds earned so far. `completed` is the number of tasks that are not done yet, despite its name, and
   * `recquantity` that of the rewards ready to be taken.
   */
  hasdiamonds: number;
  completed: number;
  recquantity: number;
}

/** Somebody who has opened the invitation in WeChat, but hasn't registered. */
export interface PendingInvitee {
  invitationname: string;
  invitationavatar: string;
}

export interface InviteeListReply<Invitee> {
  /** Diamonds earned by all invitations. */
  acquisition?: number;
  list?: Invitee[];
}

export interface InviteRewardTask {
  id: Id;
  diamonds: number;
  description: string;
  /** How often the task can be done: 0 once, 1 several times, 2 without a limit. */
  type: number;
  /** How often the member can claim the reward now. */
  num: number;
  /** 1 when the reward can be taken, -1 while the task is in progress. */
  status: number;
}

interface Totals {
  acquisition: number;
  completed: number;
}

export interface InviteTaskListReply extends Totals {
  userinfo: Person;
  list: InviteRewardTask[];
}

export interface RedeemReply extends Totals {
  /** The task to show next: another one, an array when the same one starts again, or `undefined` for none. */
  nexttask?: InviteRewardTask | unknown[];
}

const redeem = '/introduce/doreceive';
/** `ui.removeToasts(rewardRequest)` removes the error messages of `receiveReward`. */
export const rewardRequest = `POST ${redeem}`;

class InvitePrizeApi extends BaseApi {
  /** `is_login`, despite its name: 0 for invitees who have registered, 1 for those who haven't. */
  getApplynewlist = <Kind extends 0 | 1>(is_login: Kind, pos = 0, limit = 500) =>
    this.get<InviteeListReply<Kind extends 0 ? RegisteredInvitee : PendingInvitee>>(
      '/introduce/applynewlist',
      { is_login, pos, limit },
    );

  /** Who invited the member; an empty record when nobody did. */
  getInvitedInfo = () => this.get<Partial<Person>>('/introduce/inviter').catch(emptyIfNotFound);

  getTasks = (inviter_id: Id, language: Language) =>
    this.get<InviteTaskListReply>('/introduce/receive', { inviter_id, language });

  /** Returns an empty record if an earlier request took the reward, but its response was lost. */
  receiveReward = (id: Id, language: Language) =>
    this.post<Partial<RedeemReply>>(
      redeem,
      { key: 'id', doneIf: ['Task Not Receive'], onlyByHand: true },
      { id, language },
    );
}

export const invitePrizeApi = new InvitePrizeApi();
