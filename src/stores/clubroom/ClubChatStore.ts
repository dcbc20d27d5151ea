import { action, computed, makeObservable, observableRef } from 'mobx';
import { chatDao } from '../../db/chatDao';
import { clubChatHistoryDao } from '../../db/clubChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import type { ClubChatHistory } from '../../models/club/ClubChatHistory';
import type { ClubInfo } from '../../models/club/ClubInfo';
import { keyValue } from '../../platform/keyValue';
import { coalesced } from '../../utils/coalesced';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ChatStore } from '../chat/ChatStore';
import { countMessages } from '../chat/countMessages';

type ClubLists = 'myClubChatHistoryList' | 'joinClubChatHistoryList';

/** The club rooms' conversations, and the two lists of the Club tab: clubs one created, clubs one joined. */
export class ClubChatStore extends ChatStore {
  myClubChatHistoryList: ClubChatHistory[] = [];
  joinClubChatHistoryList: ClubChatHistory[] = [];

  private readonly reload = coalesced(async () => {
    const owner = this.userInfo?.id;
    if (!owner) return;
    const { myClubHistoryList, joinClubHistoryList } = await clubChatHistoryDao.queryByOwner(owner);
    if (owner === this.userInfo?.id) this.setLists(myClubHistoryList, joinClubHistoryList);
  });

  constructor() {
    super(ChatType.Club);
    makeObservable<this, 'setLists'>(this, {
      myClubChatHistoryList: observableRef,
      joinClubChatHistoryList: observableRef,
      sumUnReadNum: computed,
      setLists: action,
    });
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

  clearHistory(): void {
    this.setLists([], []);
  }

  refreshHistory(): Promise<void> {
    return this.reload();
  }

  // ── The lists follow the member's clubs ───────────────────────────────────────────────────────────────────

  initMyClubChatHistory = (clubs: ClubInfo[]) => this.followClubs('myClubChatHistoryList', clubs);
  initJoinClubChatHistory = (clubs: ClubInfo[]) => this.followClubs('joinClubChatHistoryList', clubs);

  /** New clubs get a row; a club that one left goes with its messages. */
  private async followClubs(list: ClubLists, clubs: ClubInfo[]): Promise<void> {
    const owner = this.userInfo?.id;
    if (!owner) return;
    const updateTime = TimeUtils.now();
    const rows = clubs.map((club) => ({
      owner,
      clubId: String(club.id),
      clubName: club.name,
      clubOwner: list === 'myClubChatHistoryList' ? owner : String(club.owner?.id ?? ''),
      packetStatus: club.packet_status,
      unReadNum: 0,
      unReadTipNum: 0,
      updateTime,
    }));
    await clubChatHistoryDao.merge(rows, true);
    await this.reload();
    const known = new Set(rows.map(({ clubId }) => clubId));
    const left = this[list].filter(({ clubId }) => !known.has(clubId));
    for (const { clubId } of left) {
      await clubChatHistoryDao.delete(owner, clubId);
      await chatDao.deleteByTarget(owner, clubId, ChatType.Club);
    }
    if (left.length) await this.reload();
  }

  // ── What the base tells ───────────────────────────────────────────────────────────────────────────────────

  protected override unReadOf(clubId: string): number {
    return this.rows.find((row) => row.clubId === clubId)?.unReadNum ?? 0;
  }

  protected override markRead(clubId: string): void {
    clubChatHistoryDao.reset(this.userInfo!.id, clubId).then(this.reload, () => {});
  }

  protected sendHandle(chat: Chat): void {
    this.changeHistory([chat]).catch(() => {});
  }

  protected receiveHandle(chats: Chat[]): Promise<void> {
    return this.changeHistory(chats);
  }

  protected changeHandle(): void {
    this.reload().catch(() => {});
  }

  protected removeHandle(clubId: string): void {
    const others = (rows: ClubChatHistory[]) => rows.filter((row) => row.clubId !== clubId);
    this.setLists(others(this.myClubChatHistoryList), others(this.joinClubChatHistoryList));
    clubChatHistoryDao.delete(this.userInfo!.id, clubId).catch(() => {});
  }

  protected override clearHandle(): void {
    this.reload().catch(() => {});
  }

  private async changeHistory(chats: Chat[]): Promise<void> {
    const updateTime = TimeUtils.now();
    const rows = countMessages(chats, this.message?.target).flatMap(({ chat, unRead, unReadTip }) => {
      const row = this.rows.find(({ clubId }) => clubId === chat.target);
      return row ? [{ ...row, unReadNum: unRead, unReadTipNum: unReadTip, updateTime }] : [];
    });
    if (!rows.length) return;
    await clubChatHistoryDao.merge(rows, false);
    this.reload().catch(() => {});
  }

  async batchRecallTipMsg(counts: Map<string, number>): Promise<void> {
    await clubChatHistoryDao.batchRecallTipMsg(this.userInfo!.id, counts);
    await this.reload();
  }

  /** Protects a new member from the club's first task; kept for the room to show. */
  saveClubTaskNewProtection(clubId: string, protectionTime: number, serverTime: number): void {
    const key = `lastClubTaskNewProtection@${this.userInfo!.id}@${clubId}`;
    keyValue.set(key, JSON.stringify({ clubId, protectionTime, serverTime })).catch(() => {});
  }

  // ── Answers to the club's tasks ───────────────────────────────────────────────────────────────────────────

  async updateClubTaskStatus(messageId: string, status: number, _recheck = true, refusingUser = '') {
    const key = 'clubTaskSubmit';
    this.update(
      await chatDao.updateClubTaskStatus(messageId, this.userInfo!.id, status, String(refusingUser), key),
    );
  }

  async updateClubAdvTaskStatus(messageId: string, status: number): Promise<void> {
    const key = 'clubAdventureGameSubmit';
    this.update(await chatDao.updateClubTaskStatus(messageId, this.userInfo!.id, status, '', key));
  }

  async updateClubTaskPraiseInfo(
    messageId: string,
    diamonds: number,
    users: { userId: string; num: number }[],
  ) {
    const self = this.userInfo!.id;
    this.update(await chatDao.updateClubTaskPraiseInfo(messageId, self, diamonds, users, 'clubTaskSubmit'));
  }

  async updateClubAdvTaskPraiseInfo(
    messageId: string,
    diamonds: number,
    users: { userId: string; num: number }[],
  ) {
    const key = 'clubAdventureGameSubmit';
    this.update(await chatDao.updateClubTaskPraiseInfo(messageId, this.userInfo!.id, diamonds, users, key));
  }
}
