import { clubApi, type FreeAdventure } from '../../api/clubApi';
import { clubTaskApi } from '../../api/clubTaskApi';
import { isYes } from '../../core/enums';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { sameId } from '../../core/sameId';
import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatSystemMsgType as Notice } from '../../models/chat/ChatSystemMsgType';
import { ChatContentType, ChatType } from '../../models/chat/enums';
import {
  answered,
  type ClubAdventureGameInfo,
  follow,
  isGameNews,
  openGame,
} from '../../models/club/adventureGame';
import type { ClubTaskInfo, Praise } from '../../models/club/ClubTask';
import { type AdvTaskSubmitStatus, ClubTaskStatus } from '../../models/club/enums';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { ChatStore } from '../chat/ChatStore';

type Game = ClubAdventureGameInfo;

/** The owner's draft of tomorrow's task while it is empty. A type of -1: none has been chosen. */
const noDraft = { taskType: -1, taskContent: '' };

const day = 86_400_000;

const isNewTask = ({ contentType, content }: Chat) =>
  contentType === ChatContentType.System && content.type === Notice.ClubTask;

/**
 * The two cards above the messages of a club room: the day's task and the current truth-or-dare game. Also
 * updates the messages in which members answer them.
 */
export abstract class ClubCards extends ChatStore {
  clubTaskInfo: ClubTaskInfo | undefined = undefined;
  clubTomorrowTaskInfo = noDraft;
  clubAdventureGameInfo: Game | undefined = undefined;

  constructor() {
    super(ChatType.Club);
    observed(this, 'showTask', 'showGame', 'setTomorrowTaskInfo');
  }

  private showTask(task: ClubTaskInfo | undefined): void {
    this.clubTaskInfo = task;
  }

  private showGame(game: Game | undefined): void {
    this.clubAdventureGameInfo = openGame(game, TimeUtils.now());
  }

  setTomorrowTaskInfo(draft: typeof noDraft): void {
    this.clubTomorrowTaskInfo = draft;
  }

  override init(clubId: string, pageSize: number): Promise<string> {
    const opening = super.init(clubId, pageSize);
    if (this.message) {
      this.initClubTaskInfo();
      this.changeGame(clubId, (game) => game); // changes nothing, but shows the stored game
    }
    return opening;
  }

  protected closeCards(): void {
    this.showTask(undefined);
    this.showGame(undefined);
    this.setTomorrowTaskInfo(noDraft);
  }

  /** Updates the task and game cards from notices among new messages. Resolves when the game is stored. */
  protected async readCards(chats: Chat[]): Promise<void> {
    if (chats.some((chat) => isNewTask(chat) && chat.target === this.message?.target))
      this.initClubTaskInfo();
    const news = chats.filter(isGameNews);
    if (news.length) await this.followGames(news);
  }

  // ── The day's task ────────────────────────────────────────────────────────────────────────────────────────

  /** Loads the day's task. If that fails, the room stays as it is. */
  async initClubTaskInfo(): Promise<void> {
    const room = this.message;
    if (!room) return;
    const info = await clubTaskApi.getClubTask(room.target).catch(() => undefined);
    if (!info || ![0, 2].includes(info.complation_status) || !info.task?.end_at) return;
    if (!(await this.isWanted(info.task.id, room.target))) return;
    if (this.message?.id === room.id && this.clubTaskInfo?.task.id !== info.task.id) this.showTask(info);
  }

  /** Whether to show a task: once the member has closed its card, it never comes back in that club. */
  private async isWanted(taskId: string | number, clubId: string): Promise<boolean> {
    return (await persisted.closedTask(clubId).get()) !== String(taskId);
  }

  /** Closes the card with the day's task; with a `taskId`, only if the card shows that task. */
  setOffClubTask(remember: boolean, taskId?: string | number): void {
    const shown = this.clubTaskInfo?.task.id;
    if (!this.message || shown === undefined || (taskId !== undefined && !sameId(taskId, shown))) return;
    if (remember) persisted.closedTask(this.message.target).trySet(String(shown));
    this.showTask(undefined);
  }

  // ── New members, who needn't answer tasks yet ─────────────────────────────────────────────────────────────

  saveClubTaskNewProtection(clubId: string, protectionTime: number, serverTime: number): Promise<void> {
    return persisted.taskProtection(clubId).trySet({ clubId, protectionTime, serverTime });
  }

  /**
   * Returns for how many more days a new member need not answer tasks. `undefined` if the service reported
   * that more than a day ago.
   */
  async getClubNewProtection(clubId: string): Promise<number | undefined> {
    const stored = await persisted.taskProtection(clubId).get();
    const { protectionTime = 0, serverTime = 0 } = stored ?? {};
    const age = TimeUtils.now() - serverTime * 1000;
    const days = Math.ceil((protectionTime * 1000 - TimeUtils.now()) / day);
    return age >= 0 && age <= day && days > 0 ? days : undefined;
  }

  setOffClubNewProtection(clubId: string): void {
    persisted.taskProtection(clubId).tryRemove();
  }

  // ── Truth or dare ─────────────────────────────────────────────────────────────────────────────────────────

  /** Changes the stored game of a club, whether or not its room is open. */
  private async changeGame(clubId: string, change: (game: Game | undefined) => Game | undefined) {
    let next: Game | undefined;
    try {
      await persisted.game(clubId).change((stored) => {
        const game = stored?.start ?? undefined;
        next = change(game);
        return next === game ? stored : { start: next ?? null, endGameId: '' };
      });
      if (this.message?.target === clubId) this.showGame(next);
    } catch {} // the room stays as it is; the next notice carries the whole game
  }

  private async followGames(news: Chat[]): Promise<void> {
    const self = this.userInfo!.id;
    for (const clubId of new Set(news.map(({ target }) => target)))
      await this.changeGame(clubId, (game) =>
        news.filter(({ target }) => target === clubId).reduce((now, chat) => follow(now, chat, self), game),
      );
    for (const { contentType, content } of news) {
      if (contentType !== ChatContentType.System || content.type !== Notice.ClubAdvTaskRestart) continue;
      const refused = (content.data as Partial<Game> | undefined)?.reject_user;
      if (refused?.message_id) await this.updateClubAdvTaskStatus(refused.message_id, ClubTaskStatus.Bad);
    }
  }

  updateClubAdvGameStatus(clubId: string, userId: string, status: AdvTaskSubmitStatus): Promise<void> {
    return this.changeGame(clubId, (game) => game && answered(game, userId, status));
  }

  /** Called when the time of the open room's game is over: removes the game. */
  async setOffClubAdventureGame(): Promise<void> {
    if (this.message) await this.changeGame(this.message.target, () => undefined);
  }

  /** Returns the offer of a free truth-or-dare game to a club's owner; `undefined` when there is none. */
  async getFreeGame(clubId: string): Promise<FreeAdventure | undefined> {
    if (!(await persisted.hasFreeGame().get())) return undefined;
    const offer = await clubApi.getFreeGame(clubId).catch(() => undefined);
    if (isYes(offer?.is_free_game)) return offer;
    if (isYes(offer?.is_long_no)) await this.clearFreeGameNum();
    return undefined;
  }

  /** Called when the offer of a free game was taken or is over: `getFreeGame` then sends no more requests. */
  clearFreeGameNum = () => persisted.hasFreeGame().trySet(false);

  // ── Members' answers to tasks and games ───────────────────────────────────────────────────────────────────

  /**
   * Stores how a member's answer to a task was judged. With `recheck`, the task is loaded again after a
   * refusal: the refused member can answer it once more.
   */
  async updateClubTaskStatus(messageId: string, status: ClubTaskStatus, recheck = true, refusingUser = '') {
    const self = this.userInfo!.id;
    const key = 'clubTaskSubmit';
    const chat = await chatDao.updateClubTaskStatus(messageId, self, status, String(refusingUser), key);
    this.update(chat);
    const isHere = chat && chat.target === this.message?.target;
    if (recheck && isHere && status === ClubTaskStatus.Bad) await this.initClubTaskInfo();
  }

  async updateClubAdvTaskStatus(messageId: string, status: ClubTaskStatus): Promise<void> {
    const key = 'clubAdventureGameSubmit';
    this.update(await chatDao.updateClubTaskStatus(messageId, this.userInfo!.id, status, '', key));
  }

  async updateClubTaskPraiseInfo(messageId: string, praises: Praise[]): Promise<void> {
    const self = this.userInfo!.id;
    this.update(await chatDao.updateClubTaskPraiseInfo(messageId, self, praises, 'clubTaskSubmit'));
  }

  async updateClubAdvTaskPraiseInfo(messageId: string, praises: Praise[]): Promise<void> {
    const key = 'clubAdventureGameSubmit';
    this.update(await chatDao.updateClubTaskPraiseInfo(messageId, this.userInfo!.id, praises, key));
  }
}
