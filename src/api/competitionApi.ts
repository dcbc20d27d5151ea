import { session } from '../core/session';
import type { CompetitionEntry, CompetitionLikerRow, CompetitionRankingRow } from '../models/competition';
import type { UserBase } from '../models/user';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Id, Page } from './types';

/** Updates the user store from a response, so that every screen shows the members' new names and pictures. */
function shareUsers<T extends { list?: { user?: UserBase }[] }>(response: T): T {
  for (const { user } of response.list ?? []) if (user) session.userStore.updateUser(user);
  return response;
}

class CompetitionApi extends BaseApi {
  getCompetitionRanking = async (competition_id: Id, pos: number, limit: number, last_view_time?: Id) =>
    shareUsers(
      await this.get<{ list: CompetitionRankingRow[]; my_ranking?: CompetitionRankingRow }>(
        '/competition/ranking',
        { competition_id, pos, limit, last_view_time },
      ),
    );

  getCompetitionSubmitionList = async (competition_id: Id, pos: number, limit: number, sync_time?: Id) =>
    shareUsers(
      await this.get<Page<CompetitionEntry>>('/competition/submit_list', {
        competition_id,
        pos,
        limit,
        sync_time,
      }),
    );

  /** `show` names the parts that the response must have, such as "info,like_ranking". */
  getSingleCompUserInfo = (submitId: Id, show: string, pos: number, limit: number) =>
    this.get<{ info: CompetitionEntry; like_ranking: { list: CompetitionLikerRow[] } }>(
      path`/competition/submit/${submitId}`,
      { show, pos, limit },
    );

  preJoinCompetition = (competition_id: Id) =>
    this.post('/competition/presubmit', 'idempotent', { competition_id });

  submitCompetitionVideo = (competition_id: Id, file_id: string) =>
    this.post<{ submit_id: Id }>('/competition/submit', 'idempotent', { competition_id, file_id });

  competitionShareNotify = () => this.post('/competition/share_notify', 'idempotent');

  hideUserIdentity = (submit_id: Id) => this.put('/competition/like_mask', 'idempotent', { submit_id });

  getServerTime = () => this.get('/other/getServerTime');
}

export const competitionApi = new CompetitionApi();
