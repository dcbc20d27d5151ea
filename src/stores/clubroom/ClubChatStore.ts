import { reaction } from 'mobx';
import { config } from '../../core/config';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { clubChatHistoryDao } from '../../db/clubChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { countMessages } from '../../models/chat/countMessages';
import type { ClubChatHistory } from '../../models/club/ClubChatHistory';
import type { ClubInfo } from '../../models/club/ClubInfo';
import type { Transaction } from '../../platform/database/types';
import { sharedRun } from '../../utils/sharedRun';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ClubCards } from './ClubCards';

const idsOf = (clubs: ClubInfo[]) => new Set(clubs.map(({ id }) => String(id)));

function rowsOf(clubs: ClubInfo[], rows: ClubChatHistory[]): ClubChatHistory[] {
  const ids = idsOf(clubs);
  return rows.filter(({ clubId }) => ids.has(clubId));
}

/** The chats of club rooms, and the two lists of the Club tab: clubs that the member created or joined. */
export class ClubChatStore extends ClubCards {
  myClubChatHistoryList: ClubChatHistory[] = [];
  joinClubChatHistoryList: ClubChatHistory[] = [];
  /** What the Club tab shows: own clubs first. */
  showClubHistoryList: ClubChatHistory[] = [];

  private readonly reload = sharedRun(async () => {
    const owner = this.userInfo?.id;
    if (!owner) return;
    const { myClubHistoryList, joinClubHistoryList } = await clubChatHistoryDao.queryByOwner(owner);
    if (owner !== this.userInfo?.id) return;
    const { createClubList, joinClubList } = createStores().selfStore;
    this.setLists(rowsOf(createClubList, myClubHistoryList), rowsOf(joinClubList, joinClubHistoryList));
  });

  constructor() {
    super();
    observed(this, 'setLists', 'syncHistory');
    reaction(
      () => this.rows,
      () => this.syncHistory(),
      { delay: config.renderDelay },
    );
  }

  private setLists(mine: ClubChatHistory[], joined: ClubChatHistory[]): void {
    this.myClubChatHistoryList = mine;
    this.joinClubChatHistoryList = joined;
  }

  private get rows(): ClubChatHistory[] {
    return [...this.myClubChatHistoryList, ...this.joinClubChatHistoryList];
  }

  get sumUnReadNum(): number {
    return this.rows.reduce((sum, row) => sum + row.unReadNum, 0);
  }

  syncHistory(): void {
    this.showClubHistoryList = this.rows;
  }

  clearHistory(): void {
    this.setLists([], []);
  }

  getHistoryByClubId(clubId: string): ClubChatHistory | undefined {
    return this.rows.find((row) => row.clubId === clubId);
  }

  refreshHistory(): Promise<void> {
    return this.reload();
  }

  // ── Rows for the clubs that the member is in ──────────────────────────────────────────────────────────────

  initMyClubChatHistory = this.clubFollower(true);
  initJoinClubChatHistory = this.clubFollower(false);

  /**
   * Returns a function that makes the rows of the Club tab match a list of clubs. If the list changes dozens
   * of times at once, only its last state is used: an older one would delete the row of a club that was just
   * joined.
   */
  private clubFollower(isOwn: boolean): (clubs: ClubInfo[]) => Promise<void> {
    let last: Parameters<typeof this.followClubs>;
    const follow = sharedRun(() => this.followClubs(...last));
    return (clubs) => {
      last = [this.userInfo?.id, clubs, isOwn];
      return follow();
    };
  }

  /** Adds rows for new clubs, and deletes the rows and messages of clubs that the member has left. */
  private async followClubs(owner: string | undefined, clubs: ClubInfo[], isOwn: boolean): Promise<void> {
    if (!owner || owner !== this.userInfo?.id) return;
    const updateTime = TimeUtils.now();
    const rows = clubs.map((club) => ({
      owner,
      clubId: String(club.id),
      clubName: club.name,
      clubOwner: isOwn ? owner : String(club.owner?.id ?? ''),
      packetStatus: club.packet_status,
      unReadNum: 0,
      unReadTipNum: 0,
      updateTime,
    }));
    await clubChatHistoryDao.merge(rows, (sql, chats) => this.countHandle(sql, chats));
    const ids = idsOf(clubs);
    const left = (await clubChatHistoryDao.listed(owner, isOwn)).filter((id) => !ids.has(id));
    // A row that can't be deleted now is hidden, and deleted the next time.
    await Promise.allSettled(left.map((id) => this.remove(id, owner)));
    await this.reload();
  }

  // ── Hooks of the base class ───────────────────────────────────────────────────────────────────────────────

  protected override unReadOf(clubId: string): number {
    return this.getHistoryByClubId(clubId)?.unReadNum ?? 0;
  }

  protected override markRead(clubId: string): void {
    clubChatHistoryDao.reset(this.userInfo!.id, clubId).then(this.reload, () => {});
  }

  protected override countHandle(sql: Transaction, chats: Chat[]): Promise<void> {
    const news = countMessages(chats, this.message?.target).map(({ chat, unRead, unReadTip }) => ({
      owner: chat.owner,
      clubId: chat.target,
      updateTime: chat.createTime,
      unReadNum: unRead,
      unReadTipNum: unReadTip,
    }));
    return clubChatHistoryDao.count(sql, news);
  }

  protected override listHandle(): void {
    this.reload().catch(() => {}); // the next change reloads the list again
  }

  protected override receiveHandle(chats: Chat[]): Promise<void> {
    return this.readCards(chats);
  }

  protected override removeHandle(sql: Transaction, owner: string, clubId: string): Promise<void> {
    return clubChatHistoryDao.delete(owner, clubId, sql);
  }

  protected override clearHandle(): void {
    this.closeCards();
    this.syncHistory();
  }

  async batchRecallTipMsg(counts: Map<string, number>): Promise<void> {
    await clubChatHistoryDao.batchRecallTipMsg(this.userInfo!.id, counts);
    await this.reload();
  }
}
