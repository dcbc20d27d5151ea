import type { Flag } from '../core/enums';
import type {
  PartyApplication,
  PartyApplyBody,
  PartyBody,
  PartyChatInfoDto,
  PartyDetail,
  PartyInviteFailure,
  PartyListItem,
  PartyMember,
  Place,
} from '../models/party';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Id, Page } from './types';

interface PageQuery {
  pos: number;
  limit: number;
  /** For later pages of a list: the time of the first page's response, in seconds. */
  sync_time?: number | null;
}

class PartyApi extends BaseApi {
  getAddressList = (query: PageQuery & { city?: string; content: string; type?: number }) =>
    this.get<{ list: Place[] }>('/location', query);

  createParty = (body: PartyBody) => this.post('/party', 'caller checks', body);

  /** The response's `diamond_change` is the number of diamonds that the owner gets back. */
  modifyParty = (id: Id, body: Partial<PartyBody>) =>
    this.put<{ party: PartyDetail; diamond_change: number }>(path`/party/${id}`, 'caller checks', body);

  /** `type`: 1 for parties that the member can join, 2 for his own. */
  getPartyList = (query: PageQuery & { type: number }) => this.get<Page<PartyListItem>>('/party', query);

  getPartyDetail = (id: Id) => this.getRecord<PartyDetail>(path`/party/${id}`);

  /** `action`: 2 cancels the party, 1 only leaves it. */
  cancelParty = (id: Id, query: { action: 1 | 2 } = { action: 2 }) =>
    this.delete(path`/party/${id}`, { doneIf: ['U R Not Member', 'Party Status -2', 404] }, query);

  closeParty = (id: Id) => this.delete(path`/party/close_party/${id}`, { doneIf: ['Party Status 5'] });

  // ── Guests ────────────────────────────────────────────────────────────────────────────────────────────────

  applyParty = (body: PartyApplyBody) =>
    this.post('/party/apply', { key: 'party_id', doneIf: ['In Applying', 'Already In Party'] }, body);

  getPartyApplyListNew = (partyId: Id, query: PageQuery) =>
    this.get<Page<PartyApplication>>(path`/party/${partyId}/applications_new`, query);

  handlePartyApply = (id: Id, body: { id: Id; result: 1 | -1 }) =>
    this.put(path`/party/applications/${id}`, 'idempotent', body);

  /** `users` and `clubs` are ids joined by commas. The response names whoever could not be invited. */
  inviteParty = (body: { party_id: Id; users: string; clubs: string }) =>
    this.post<{ fail_users: PartyInviteFailure[]; fail_clubs: PartyInviteFailure[] }>(
      '/party/invite',
      'not idempotent',
      body,
    );

  /** All guests, and also the owner and the secretary. */
  getPartyMemberList = (id: Id) =>
    this.get<{ list: PartyMember[] }>(path`/party/${id}/users`, { id, type: 1, pos: 0, limit: 10_000 });

  kick = (body: { party_id: Id; user_id: Id }) => this.post('/party/kick', 'idempotent', body);

  report = (body: { party_id: Id; user_id: Id }) => this.post('/party/report', 'idempotent', body);

  // ── During the party ──────────────────────────────────────────────────────────────────────────────────────

  signup = (body: { party_id: Id }) => this.post('/party/signup', 'idempotent', body);

  sendPartyPacket = (body: { party_id: Id }) =>
    this.post('/party/packet', { key: 'party_id', doneIf: ['Has Sent'] }, body);

  getPartyChatList = () => this.get<{ list: PartyChatInfoDto[] }>('/party/chat_list');

  modifyChatSetting = (partyId: Id, body: { flag_top?: Flag; flag_no_disturb?: Flag }) =>
    this.put(path`/party/${partyId}/setting`, 'idempotent', body);
}

export const partyApi = new PartyApi();
