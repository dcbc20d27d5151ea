import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { FileCacheType } from '../../core/enums';
import { observed } from '../../core/observed';
import { sameId } from '../../core/sameId';
import {
  type CompetitionInfo,
  type CompetitionMaster,
  type CompetitionRankingRow,
  CompetitionStatus,
} from '../../models/competition';
import { cachePicture } from '../../services/file/cachePicture';
import { ReddotType } from '../../services/reddot/ReddotType';
import { reddotCacheManager } from '../../services/reddot/reddotCacheManager';
import { isMe } from '../../services/user/isMe';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { PagedList, RefreshState } from '../paging/PagedList';

type Ranking = Awaited<ReturnType<typeof competitionApi.getCompetitionRanking>>;

/** What the world channel reports about likes for an entry. */
export interface LikesReport {
  submit_id: Id;
  like_num: number;
  user: { id: Id };
}

/** How many rows the ranking has. One request loads them all, and the page shows them in steps. */
const places = 100;
const step = 10;

/** The current video competition, and its ranking. */
export class WorldActivityStore {
  /** The competition as the service last reported it. */
  competitionInfo: CompetitionInfo | null = null;
  banner_url: string | null = null;
  cover_url: string | null = null;
  /** When the competition ends, in seconds. */
  end_time: number | null = null;
  isCompetitionEnd: CompetitionStatus | null = null;
  my_submit_status: number | null = null;
  /** The champion who defends the first place. */
  masterInfo: CompetitionMaster | null = null;
  /** The leader or winner whom the service reported last. When this changes, the ranking is outdated. */
  leader: Id | undefined = undefined;

  readonly ranking = new PagedList<CompetitionRankingRow, Ranking, Id>({
    limit: places,
    atLeast: { [RefreshState.HeaderRefreshing]: 0 },
    load: async ({ subject }) => {
      const seen = this.lastViewTime ?? TimeUtils.now();
      const answer = await competitionApi.getCompetitionRanking(subject, 0, places, seen);
      return { ...answer, total: answer.list.length };
    },
    onPage: ({ apiServerTime }) => {
      if (apiServerTime) this.lastViewTime = Number(apiServerTime);
    },
    keyOf: ({ submit_id }) => submit_id,
  });
  /** How many rows of the ranking are shown. */
  private shown = step;
  private lastViewTime: number | undefined = undefined;

  constructor() {
    observed(
      this,
      'setCompetition',
      'updateCompetition',
      'setLeader',
      'getCompetitionInfo',
      'getCompetitionRankingList',
      'clearShowList',
    );
  }

  get result(): CompetitionRankingRow[] {
    return this.ranking.list;
  }

  get showList(): CompetitionRankingRow[] {
    return this.result.slice(0, this.shown);
  }

  /** The member's own row in the ranking; `null` if she has no entry in the competition. */
  get myRankInfo(): CompetitionRankingRow | null {
    return this.ranking.head?.my_ranking ?? null;
  }

  /** Returns `NoMoreData` only when all rows are shown, although the ranking is loaded as a whole. */
  get refreshState(): RefreshState {
    const { refreshState } = this.ranking;
    const isAll = refreshState !== RefreshState.NoMoreData || this.shown >= this.result.length;
    return isAll ? refreshState : RefreshState.Idle;
  }

  /** Shows the competition as the service last reported it, without a request. */
  getCompetitionInfo(cacheImages = true): void {
    const info: CompetitionInfo | null = reddotCacheManager.getCache(ReddotType.WorldCompetition);
    if (!info) {
      this.competitionInfo = null;
      this.isCompetitionEnd = CompetitionStatus.Over;
      return;
    }
    this.setCompetition(info);
    if (cacheImages)
      for (const url of [info.cover_url, info.banner_url]) cachePicture(url, FileCacheType.Common);
  }

  /** Loads the competition. Called when a request was refused with "Competition Is Ended". Never rejects. */
  async reload(): Promise<void> {
    await reddotCacheManager.apiSync(ReddotType.WorldCompetition).catch(() => {});
  }

  /** Replaces all fields of the competition. `info` may belong to a new competition. */
  setCompetition(info: CompetitionInfo): void {
    this.competitionInfo = info;
    this.updateCompetition({ master: null, ...info });
  }

  /** Replaces only those fields of the competition, its champion included, that `changes` has. */
  updateCompetition(changes: Partial<CompetitionInfo>): void {
    const { banner_url, cover_url, end_time, status, my_submit_status, master } = changes;
    if (banner_url !== undefined) this.banner_url = banner_url;
    if (cover_url !== undefined) this.cover_url = cover_url;
    if (end_time !== undefined) this.end_time = end_time;
    if (status !== undefined) this.isCompetitionEnd = status;
    if (my_submit_status !== undefined) this.my_submit_status = my_submit_status;
    if (master !== undefined) this.masterInfo = master;
    if (master) this.setLeader(master.user_id);
  }

  setLeader(user: Id): void {
    this.leader = String(user);
  }

  // ── Clock ─────────────────────────────────────────────────────────────────────────────────────────────────

  now = () => TimeUtils.now();

  /** Corrects the clock for a countdown: any response from the service does that. Never rejects. */
  async checkClock(): Promise<void> {
    if (this.isCompetitionEnd !== CompetitionStatus.Open) return;
    await competitionApi.getServerTime().catch(() => {});
  }

  // ── Ranking ───────────────────────────────────────────────────────────────────────────────────────────────

  /** Loads the ranking. Never rejects: a failure is a state that the list shows. */
  async getCompetitionRankingList(state: RefreshState, competition: Id): Promise<void> {
    // Further rows needn't be loaded: the first request brought all, unless it failed.
    if (state === RefreshState.FooterRefreshing && this.refreshState === RefreshState.Idle)
      this.shown += step;
    else await this.ranking.loadFor(competition, state);
  }

  /** Adds likes to an entry, in the ranking and in the member's own row, which the service sends beside it. */
  updateThisDiamonds = (submitId: Id, likes: number): void => {
    const count = (row: CompetitionRankingRow) =>
      sameId(row.submit_id, submitId) ? { ...row, like_num: row.like_num + likes } : row;
    this.ranking.update(count);
    this.ranking.changeHead((answer) => ({
      ...answer,
      my_ranking: answer.my_ranking && count(answer.my_ranking),
    }));
  };

  /** Called when the world channel reports likes from somebody. `time`: when they were given, in ms. */
  hearOfLikes({ submit_id, like_num, user }: LikesReport, time: number): void {
    // The member's own likes were counted when she paid them, earlier ones when the ranking was loaded.
    if (isMe(user.id) || time <= Number(this.ranking.head?.apiServerTime)) return;
    this.updateThisDiamonds(submit_id, Number(like_num));
  }

  /** Called when the competition's page closes, so that it next opens with the first rows only. */
  clearShowList(): void {
    this.shown = step;
  }
}
