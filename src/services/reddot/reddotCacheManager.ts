import { reddotApi } from '../../api/reddotApi';
import { inSameLogin } from '../../api/sameLogin';
import { logError } from '../../core/errorLog';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ownId } from '../../core/session';
import { objectUtil } from '../../utils/collections';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ReddotType } from './ReddotType';
import { type Kind, kinds } from './rules';
import type { Report } from './types';

/** The shortest time between two requests for all badges, in milliseconds. */
const syncInterval = 1000;

const placeOf = ({ key, perUser }: Kind) => persisted.news(perUser ? key + ownId() : key);
const entries = Object.entries(kinds).map(([type, kind]) => [Number(type) as ReddotType, kind] as const);

/** Knows the last state of each kind of news, and so finds what is new in the service's next report. */
class ReddotCacheManager {
  private readonly states = new Map<ReddotType, Report>();
  private lastApiSyncTime: number | undefined;

  async init(): Promise<void> {
    await this.comply();
    await this.initCacheMap();
    await this.apiSync();
  }

  getCache = (type: ReddotType): Report | null => this.states.get(type) ?? null;
  clear = () => this.states.clear();

  notifyCacheChange(type: ReddotType, state: Report): void {
    this.states.set(type, state);
    placeOf(kinds[type]).trySet(state);
  }

  async initCacheMap(): Promise<void> {
    const stored = await inSameLogin(() => Promise.all(entries.map(([, kind]) => placeOf(kind).get())));
    this.states.clear();
    entries.forEach(([type], index) => {
      if (stored[index]) this.states.set(type, stored[index]);
    });
  }

  /**
   * Updates all badges, or those of one type. Guests have them, too; members who wait for approval only have
   * the badge of the competition.
   */
  async apiSync(type?: ReddotType): Promise<void> {
    const { selfStore } = createStores();
    if (!selfStore.userInfo) return;
    const mayHear = selfStore.isApproved() || selfStore.isTourist();
    if (!mayHear && type !== ReddotType.WorldCompetition) return;
    if (type === undefined && this.checkApiSyncFreq()) return;

    const answer: Report = await reddotApi.getReddot(type);
    const time = Number(answer.apiServerTime);
    if (type === undefined) this.lastApiSyncTime = time;
    for (const [each, { field }] of entries)
      if ((type === undefined || type === each) && !objectUtil.isEmpty(answer[field]))
        this.apply(each, answer[field], time, true);
  }

  checkApiSyncFreq = () =>
    this.lastApiSyncTime !== undefined && TimeUtils.now() - this.lastApiSyncTime < syncInterval;

  socketSync(type: ReddotType, report: Report, serverSeconds: number | string, extra?: unknown): void {
    this.apply(type, report, Number(serverSeconds) * 1000, extra);
  }

  /** Logs and skips a report that can't be read: it must not block other badges or the start. */
  private apply(type: ReddotType, report: Report, time: number, extra?: unknown): void {
    try {
      const next = kinds[type].rule(report, { state: this.getCache(type), time, extra });
      if (next !== undefined) this.notifyCacheChange(type, { ...next, updateTime: time });
    } catch (failure) {
      logError(`reddot ${ReddotType[type]} error:`, failure);
    }
  }

  /** Clears badges that an earlier version counted in another way, once on each phone. */
  async comply(): Promise<void> {
    if ((await persisted.newsVersion.get()) === 'v1') return;
    const { bubbleStore } = createStores();
    bubbleStore.setNewClubBubble(false);
    bubbleStore.clearNewPartyNum();
    bubbleStore.clearMessageCenterNum();
    await persisted.newsVersion.trySet('v1');
  }

  /** Deletes the states of all badges: after signing in, counting starts with the service's first reports. */
  async removeAllCache(): Promise<void> {
    if (!ownId()) return;
    const badges = [persisted.hasSeenInvitations(), persisted.newClub(), persisted.newLifestyle()];
    const seen = [persisted.newsVersion, persisted.clubsSeen, persisted.partiesSeen];
    const states = entries.map(([, kind]) => placeOf(kind));
    await Promise.all([...badges, ...seen, ...states].map((place) => place.remove()));
  }
}

export const reddotCacheManager = resetAtSignOut(new ReddotCacheManager());
